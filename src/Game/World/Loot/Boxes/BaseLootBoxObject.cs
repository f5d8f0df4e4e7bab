using Newtonsoft.Json;

namespace Korrin.World;

/// A container in the world that the player can open when near. The derived classes are its kinds.
public abstract class BaseLootBoxObject : SceneComponent
{
    private IDistrictVolumesStorage _districtVolumes = null!;
    private IDistrictProvider _districtProvider = null!;
    private ILootBoxConfiguration _lootBoxConfiguration = null!;
    private EffectsPoolsManger _effects = null!;
    private bool _isBlockedByVisual;

    /// The container's number in its scene, under which the save remembers it as opened.
    public int Id { get; set; }

    /// The effect when it opens.
    public EffectId? OpenedEffect { get; init; }
    public IReadOnlyList<HideShowAnimationObject> BlockersVisual { get; init; } = [];

    /// The content; null for the configured content of its kind.
    public IContent? RewardContent { get; set; }

    public abstract LootBoxType LootBoxType { get; }

    /// True when opening needs an ad.
    public virtual bool IsAdsEnabled => true;

    [JsonIgnore]
    public SceneId? SceneId { get; private set; }

    /// True from the moment of opening, before the container has moved.
    [JsonIgnore]
    public bool IsCollected { get; protected set; }

    public bool HasRewardContent => RewardContent is not null;
    public DistrictId? DistrictId => _districtVolumes.FindByPosition(Transform.Position)?.DistrictId;
    public bool IsBlocked => _isBlockedByVisual || IsBlockedByDistrict;
    public bool IsBlockedByDistrict =>
        _lootBoxConfiguration.IsLockedByDistrictLocker(LootBoxType) && IsLootBoxInLockedDistrict(Transform.Position);

    protected IDistrictIdProvider DistrictIdProvider { get; private set; } = null!;
    protected IGameMetricWriter GameMetricWriter { get; private set; } = null!;
    protected IGameStateStorage GameStateStorage { get; private set; } = null!;
    protected ISignalBus SignalBus { get; private set; } = null!;

    private IEnumerable<Collider> Colliders => FindAll<Collider>(In.AllChildren);

    public void Construct(
        IDistrictIdProvider districtIdProvider,
        IGameMetricWriter gameMetricWriter,
        IGameStateStorage gameStateStorage,
        ISignalBus signalBus,
        ILootBoxConfiguration lootBoxConfiguration,
        IDistrictVolumesStorage districtVolumes,
        IDistrictProvider districtProvider,
        EffectsPoolsManger effects
    )
    {
        DistrictIdProvider = districtIdProvider;
        GameMetricWriter = gameMetricWriter;
        GameStateStorage = gameStateStorage;
        SignalBus = signalBus;
        _lootBoxConfiguration = lootBoxConfiguration;
        _districtVolumes = districtVolumes;
        _districtProvider = districtProvider;
        _effects = effects;
    }

    public virtual void Initialize(SceneId sceneId)
    {
        SceneId = sceneId;
        foreach (var blocker in BlockersVisual)
            blocker.Init();
    }

    public virtual void SetCollected()
    {
        IsCollected = true;
        if (Find<BaseHeroSenseObject>() is { IsActive: true } sensed)
        {
            sensed.DisableHighlight();
            sensed.IsActive = false;
        }
        LeavePlayer();
    }

    public virtual void Open() => OpenAndCollect().Forget();

    public virtual void EnableColliders() => SetColliders(Colliders, true);

    /// Switches off the triggers, so that the container is no longer offered. The solid colliders stay, because the player may stand on it
    /// or run against it.
    public void LeavePlayer() => SetColliders(Colliders.Where(collider => collider.IsTrigger), false);

    public virtual void ToggleBlockerVisuals(bool isEnabled)
    {
        if (BlockersVisual.Count > 0)
            _isBlockedByVisual = isEnabled;
        foreach (var blocker in BlockersVisual)
        {
            if (isEnabled)
                blocker.ForceSetShowState();
            else
                blocker.PlayHide();
        }
    }

    /// True in a locked district, and outside all districts.
    public bool IsLootBoxInLockedDistrict(Vector3 lootBoxPosition) =>
        _districtVolumes.FindByPosition(lootBoxPosition) is not { } volume || !_districtProvider.GetDistrict(volume.DistrictId).IsUnlocked;

    protected abstract Task OpenLootBox();

    /// The container's id for the hero sense.
    protected virtual string HeroSenseId => $"{Id}";

    protected override void OnCreated() => Find<HeroSenseLootBox>()?.Init(HeroSenseId);

    protected void PlayOpenedEffect(Vector3 offset = default, float scale = 1)
    {
        if (_effects.RetrieveElement<EffectPoolableElement>(OpenedEffect) is not { } effect)
            return;
        effect.Transform.Position = Transform.Position + offset;
        effect.Transform.LocalScale *= scale;
    }

    /// Saves the container as opened.
    protected void RememberOpened(Func<LootBoxProgressState, Dictionary<SceneId, List<int>>> list)
    {
        var opened = list(GameStateStorage.Get().LootBoxProgressState);
        if (!opened.TryGetValue(SceneId!, out var ids))
            opened[SceneId!] = ids = [];
        ids.Add(Id);
        GameStateStorage.Save();
    }

    private async Task OpenAndCollect()
    {
        IsCollected = true;
        LeavePlayer();
        await OpenLootBox();
        if (this.IsAlive)
            SetCollected();
    }

    private static void SetColliders(IEnumerable<Collider> colliders, bool areOn)
    {
        foreach (var collider in colliders)
            collider.IsOn = areOn;
    }
}

/// A container with a minigame that has to be won before it opens.
public interface IHyperCasualLootBox
{
    Task<bool> HandleHyperCasual();
}
