/*
 * Static shortcut to the pools' ShowAt, taking the place before the effect.
 */
namespace Korrin.Visuals;

public static class EffectsUtility
{
    public static void PlayEffect(EffectsPoolsManger effectsPoolsManger, Vector3 position, EffectId? effectId) =>
        effectsPoolsManger.ShowAt(effectId, position);
}
