using R3;

namespace Korrin.Infrastructure;

/// For those who try things out.
public interface IDefaultTimeScaleCheatOption
{
    /// Heard also when it is the same.
    void SetDefaultTimeScale(float defaultTimeScale);
}

public sealed class DefaultTimeScaleProvider : IDefaultTimeScaleProvider, IDefaultTimeScaleCheatOption
{
    public ReactiveProperty<float> DefaultTimeScale { get; } = new(1);

    public void SetDefaultTimeScale(float defaultTimeScale) => DefaultTimeScale.OnNext(defaultTimeScale);
}
