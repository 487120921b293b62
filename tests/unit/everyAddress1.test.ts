/*
 * Tests every fourth page in route order, beginning with the first.
 */
import { visitAddresses } from './everyAddress.ts';

visitAddresses({ part: 1, of: 4 });
