namespace Korrin.Visuals;

public static class EffectsUtility
{
    public static void PlayEffect(EffectsPoolsManger effectsPoolsManger, Vector3 position, EffectId? effectId) =>
        effectsPoolsManger.RetrieveElement<EffectPoolableElement, Vector3>(
            effectId,
            position,
            static (effect, position) => effect.Transform.Position = position
        );
}
