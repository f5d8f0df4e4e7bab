using R3;

namespace Korrin.Infrastructure;

/// How fast the game runs when nothing slows it down.
public interface IDefaultTimeScaleProvider
{
    ReactiveProperty<float> DefaultTimeScale { get; }
}
