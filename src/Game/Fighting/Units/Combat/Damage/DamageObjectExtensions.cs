/*
 * Multiplies the stun and web durations of a hit in place, so repeated calls add up: 2 with factor
 * 0.5 becomes 1, then 0.5.
 */
namespace Korrin.Units.CoreUnit.Combat;

internal static class DamageObjectExtensions
{
    public static void ScaleStuns(this DamageObject damage, float stun, float web)
    {
        foreach (var reaction in damage.Reactions.Reactions)
        {
            if (reaction is StunnReactionData stunned)
                stunned.RecoveryDuration *= stun;
            else if (reaction is WebDisableReactionData wrapped)
                wrapped.DisableDuration *= web;
        }
    }
}
