namespace Korrin.Session;

public sealed class SkillUnlockEffectConfig : Asset
{
    public EffectPreset? EffectPreset { get; init; }
}

/// Lets the hero glow when there is a new skill to use.
public sealed class SkillUnlockEffectController(
    ISignalObservable signalObservable,
    IPlayerProvider playerProvider,
    SkillUnlockEffectConfig config
) : IInitialize, IDisposable
{
    public void Initialize() => signalObservable.Subscribe<CharacterSkillObtainedSignal>(PlayEffect);

    public void Dispose() => signalObservable.Unsubscribe<CharacterSkillObtainedSignal>(PlayEffect);

    private void PlayEffect()
    {
        if (playerProvider.Unit is { IsExist: true } player && config.EffectPreset is { } preset)
            player.Animator.Effects.CreateAndPlayEffect(preset);
    }
}
