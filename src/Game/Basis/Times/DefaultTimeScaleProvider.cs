using R3;

namespace Korrin.Infrastructure;

/// Lets developers play at another speed.
public interface IDefaultTimeScaleCheatOption
{
    /// Raises the change event also when the scale stays the same.
    void SetDefaultTimeScale(float defaultTimeScale);
}

public sealed class DefaultTimeScaleProvider : IDefaultTimeScaleProvider, IDefaultTimeScaleCheatOption
{
    public ReactiveProperty<float> DefaultTimeScale { get; } = new(1);

    public void SetDefaultTimeScale(float defaultTimeScale) => DefaultTimeScale.OnNext(defaultTimeScale);
}
