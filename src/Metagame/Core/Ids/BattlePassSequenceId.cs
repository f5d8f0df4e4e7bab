/*
 * Identifies a reward track by text, with shared constants for the free and premium tracks.
 */
namespace Korrin.Common.Metagame.Core;

/// A track of logbook rewards.
public sealed class BattlePassSequenceId(string? value = "") : StringEntityId<BattlePassSequenceId>(value)
{
    public static readonly BattlePassSequenceId Free = new("Free");
    public static readonly BattlePassSequenceId Premium = new("Premium");
}
