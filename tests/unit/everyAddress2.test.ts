/*
 * Tests every fourth page in route order, beginning with the second.
 */
import { visitAddresses } from './everyAddress.ts';

visitAddresses({ part: 2, of: 4 });
