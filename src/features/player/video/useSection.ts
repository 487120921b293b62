import { useEffect, useState } from 'react';
import type { Section, SectionName } from '#models/player/section.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/**
 * Returns the current section with this name, for example the title of a movement, a rest or a
 * chapter.
 */
export function useSection(player: TimelinePlayer, name: SectionName): Section | undefined {
  const [section, setSection] = useState<Section>();
  useEffect(() => player.followSection(name, setSection), [player, name]);
  return section;
}
