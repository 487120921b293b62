/*
 * Tests every fourth page in route order, beginning with the fourth.
 */
import { visitAddresses } from './everyAddress.ts';

visitAddresses({ part: 4, of: 4 });
