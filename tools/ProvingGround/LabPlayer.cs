using R3;

namespace Korrin.ProvingGround;

/// The player. The present hero is the one that was made last.
public sealed class LabPlayer : IPlayerProvider
{
    public event Action<IUnit>? OnSpawnPlayer;

    public IUnit? Unit { get; private set; }
    public bool IsUnitExist => Unit is { IsExist: true };
    public ReadOnlyReactiveProperty<int> Health => Unit!.State.Health;

    public void Play(IUnit hero)
    {
        Unit = hero;
        OnSpawnPlayer?.Invoke(hero);
    }

    public Task<IUnit> GetPlayerAsync(CancellationToken cancellationToken = default) => Task.FromResult(Unit!);

    public void Subscribe<TSignal>(Action callback) => Unit?.Events.Subscribe<TSignal>(callback);

    public void Subscribe<TSignal>(Action<TSignal> callback) => Unit?.Events.Subscribe(callback);

    public void Unsubscribe<TSignal>(Action callback) => Unit?.Events.Unsubscribe<TSignal>(callback);

    public void Unsubscribe<TSignal>(Action<TSignal> callback) => Unit?.Events.Unsubscribe(callback);
}
