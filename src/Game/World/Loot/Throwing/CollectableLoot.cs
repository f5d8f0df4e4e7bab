using Newtonsoft.Json;

namespace Korrin.World;

/// Lies about until a unit touches it, then flies to that unit. Its value is paid at the touch.
public sealed class CollectableLoot : Throwable, ITweenable
{
    private const string CollectSoundKey = "CoinCollected";
    private const string SaltSoundKey = "SaltGem";

    private readonly CoroutineContainer _collecting = new();
    private WorldLootParticlesConfig _particles = null!;
    private WatchedScenes _watched = null!;
    private IGameStateStorage _gameStateStorage = null!;

    /// How many particles fly when it is picked up.
    public int ParticlesCount { get; init; } = 5;

    /// Seconds between the touch and the flight, and of the flight.
    public float DelayBeforeCollect { get; init; } = 2;
    public float CollectFlightDuration { get; init; } = 1;
    public bool AutoDestroy { get; init; }
    public float SecondsUntilAutoDestroy { get; init; } = 60;

    /// Seconds for one turn.
    public float IdleRotationDuration { get; init; } = 2;

    public event Action? OnCollectEvent;

    [JsonIgnore]
    public bool IsSetToCollect { get; private set; }

    [JsonIgnore]
    public IContent? Reward { get; private set; }
    public Transform Root => Transform;

    public void Construct(WorldLootParticlesConfig particles, WatchedScenes watched, IGameStateStorage gameStateStorage)
    {
        _particles = particles;
        _watched = watched;
        _gameStateStorage = gameStateStorage;
    }

    public Action GetCallback() => () => Tween.Turn(Transform, Vector3.Up, 360, IdleRotationDuration).With(Ease.Linear).Repeat();

    /// Cash that lies about when the game ends is paid at the next start.
    public void Setup(IContent reward)
    {
        Reward = reward;
        ChangeLooseCash(1);
        _gameStateStorage.Save();
    }

    /// Lets the loot fly to the unit; false if it is collected already.
    public bool Collect(IUnit target)
    {
        if (IsSetToCollect)
            return false;
        IsSetToCollect = true;
        ChangeLooseCash(-1);
        _collecting.Start(FlyTo(target));
        return true;
    }

    /// Loot is hidden during scenes.
    protected override void OnFrame()
    {
        foreach (var part in Transform.Children)
            part.SceneObject.IsActive = !_watched.IsScene;
    }

    protected override void OnThrow(Vector3 position)
    {
        IsSetToCollect = false;
        if (AutoDestroy)
            _collecting.Start(WaitInVain());
    }

    protected internal override void OnReturned()
    {
        Tween.StopAll(Transform);
        _collecting.Stop();
        OnCollectEvent = null;
    }

    private Routine WaitInVain()
    {
        yield return Wait.Seconds(SecondsUntilAutoDestroy);
        ChangeLooseCash(-1);
        Release();
    }

    private void ChangeLooseCash(int sign)
    {
        var progress = _gameStateStorage.Get().LootBoxProgressState;
        if (Reward is ResourceContent { Resource: Cash cash })
            progress.LooseCash = Math.Max(0, progress.LooseCash + sign * cash.Amount);
    }

    private Routine FlyTo(IUnit target)
    {
        yield return Wait.Seconds(DelayBeforeCollect);
        Tween.StopAll(Transform);
        var start = Transform.Position;
        for (var time = 0f; time < CollectFlightDuration && target.IsExist; time += Clock.Delta)
        {
            Transform.Position = Vector3.Blend(start, target.Body.ColliderCenter, time / CollectFlightDuration);
            yield return Wait.Frame;
        }
        OnCollect(target);
    }

    private void OnCollect(IUnit collector)
    {
        if (Reward is ResourceContent { Resource: { } resource })
        {
            SpawnLootManager.SpawnResource(_particles, resource, ParticlesCount, Transform.Position);
            if (resource is Cash && collector.IsExist)
                GlobalAudioPlayer.PlaySFXAtPosition(CollectSoundKey, Transform.Position);
            else if (resource is Toxin)
                GlobalAudioPlayer.PlaySFXAtPosition(SaltSoundKey, Transform.Position);
        }
        OnCollectEvent?.Invoke();
        Release();
    }
}
