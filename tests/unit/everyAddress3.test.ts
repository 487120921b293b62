/*
 * Tests every fourth page in route order, beginning with the third.
 */
import { visitAddresses } from './everyAddress.ts';

visitAddresses({ part: 3, of: 4 });
