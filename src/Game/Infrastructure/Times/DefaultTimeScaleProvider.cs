/*
 * Holds the default time scale as an observable value, starting at 1.
 */
using R3;

namespace Korrin.Infrastructure;

public sealed class DefaultTimeScaleProvider : IDefaultTimeScaleProvider
{
    public ReactiveProperty<float> DefaultTimeScale { get; } = new(1);
}
