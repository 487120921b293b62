import { useEffect, useState } from 'react';
import type { Section, SectionName } from '#models/player/section.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/** The section of a kind that is playing: a movement's name, a rest, a chapter. */
export function useSection(player: TimelinePlayer, name: SectionName): Section | undefined {
  const [section, setSection] = useState<Section>();
  useEffect(() => player.followSection(name, setSection), [player, name]);
  return section;
}
