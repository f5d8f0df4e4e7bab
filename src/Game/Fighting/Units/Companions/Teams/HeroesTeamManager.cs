/*
 * Brings the living, unselected heroes of the squad into a battle as companions and takes them
 * away after it. The battle status starts either `Come` or `Leave`, and each change cancels the
 * one still waiting through `_change`. A newly spawned player triggers `ChangePlaces`, which swaps
 * heroes within the team. Heroes enter through `Add` and leave through `Remove`, which keep the
 * member list, the health listeners and the spawned units in step.
 */
using Korrin.Missions;
using R3;

namespace Korrin.Units;

/// While it is on, the rest of the squad joins every fight.
public sealed class HeroesTeamManager(
    IPlayerProvider playerProvider,
    IPlayerInBattleStatusProvider battle,
    IHeroesSquadService squad,
    IHeroTeamConfiguration configuration,
    ICompanionsManager companions,
    SpawnVariantsConfig spawnVariants,
    ISignalObservable signalObservable
) : INeedInitialize, INeedCleanup, IDisposable
{
    private const string HeroTeamPrefsKey = "HeroTeam";

    /// Seconds that the team stays after a battle. After a change of hero the new hero is not in battle at once, and the team must not
    /// leave because of that.
    private const float StayAfterBattle = 2;

    private readonly List<Member> _members = [];

    /// The places of heroes that are not present at the moment.
    private readonly Dictionary<CharacterId, Place> _emptyPlaces = [];
    /// <summary>
    /// Replaced at every change, because a cancelled source cannot be used again.
    /// </summary>
    private CancellationTokenSource _change = new();
    private IDisposable? _battleListener;
    private bool _isEnabled;

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            // Prevents a second subscription to the same events when the value is set again.
            if (_isEnabled == value)
                return;
            _isEnabled = value;
            if (value)
                Enable();
            else
                Disable();
            Preferences.Set(HeroTeamPrefsKey, value ? 1 : 0);
        }
    }

    /// The living heroes of the team.
    public IEnumerable<IUnit> ActiveHeroesUnits => _members.Where(member => member.Stands).Select(member => member.Unit);

    /// <summary>
    /// Does nothing if no living member has that preset.
    /// </summary>
    public void KillHero(string presetId) =>
        _members.Find(member => member.Stands && member.Unit.Stats.Preset.Id == presetId)?.Unit.DeathHandler.ForceDeath();

    public void Initialize()
    {
        signalObservable.Subscribe<LeaveSceneSignal>(DestroyAll);
        IsEnabled = Preferences.Get(HeroTeamPrefsKey, 0) == 1;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LeaveSceneSignal>(DestroyAll);
        // Calls `Disable` instead of setting `IsEnabled`, so the saved preference stays on for the
        // next start.
        if (_isEnabled)
            Disable();
    }

    private void Enable()
    {
        playerProvider.OnSpawnPlayer += ChangePlaces;
        _battleListener = battle.IsInBattle.Subscribe(UpdateBattle);
    }

    private void Disable()
    {
        playerProvider.OnSpawnPlayer -= ChangePlaces;
        _battleListener?.Dispose();
        DestroyAll();
    }

    private void UpdateBattle(bool isInBattle)
    {
        // If a battle begins again within the 2 seconds of `Leave`, that wait is cancelled and the
        // team stays; `Come` then finds members and creates nobody.
        StopWaiting();
        (isInBattle ? Come(_change.Token) : Leave(_change.Token)).Forget();
    }

    private async Task Come(CancellationToken cancellation)
    {
        await Wait.Until(() => playerProvider is { IsUnitExist: true, Unit.Body.IsGrounded: true }).With(cancellation);
        if (_members.Count > 0)
            return;
        var heroes = squad
            .Members.Where(member =>
                member.HealthNormalized.Value > 0 && !member.IsSelected && configuration.GetCompanionModel(member.CharacterId) is not null
            )
            .ToList();
        var player = playerProvider.Unit!;
        // Stays empty if the team belongs near the player or no enemy around has agro. In both
        // cases the heroes come beside the player.
        var enemies = configuration.IsSpawnedNearEnemy ? player.CombatManager.EnemyAround.Where(enemy => enemy.State.HasAgro).ToList() : [];
        if (enemies.Count == 0)
        {
            ComeBeside(player.Body.Transform, heroes);
            return;
        }
        // Draws an enemy for each hero, and heroes with the same enemy form a group of their own.
        // Of three heroes, two may get a formation of two at one enemy and the third a formation
        // of one at another.
        foreach (var some in heroes.GroupBy(_ => RandomUtility.GetRandom(enemies)))
            ComeBeside(some.Key.Body.Transform, [.. some]);
    }

    private void ComeBeside(Transform middle, IReadOnlyList<IHeroSquadMember> heroes)
    {
        var scheme = spawnVariants.GetSpawnScheme(configuration.SpawnVariantType);
        for (var i = 0; i < heroes.Count; i++)
        {
            var (position, rotation) = scheme.GetSpawnPosition(middle.Position, middle.Rotation, i, heroes.Count, addRandomOffset: true);
            Add(heroes[i].CharacterId, new(position, configuration.IsSpawnedNearEnemy ? rotation : middle.Rotation));
        }
    }

    private async Task Leave(CancellationToken cancellation)
    {
        await Wait.Seconds(StayAfterBattle).With(cancellation);
        DestroyAll();
    }

    /// Exchanges two heroes: the previous hero takes the place of the new one.
    private void ChangePlaces(IUnit player)
    {
        // The preset id of the player's unit serves as the character id, so both must be equal for
        // a hero to be found here.
        var current = new CharacterId(player.Stats.Preset.Id);
        if (
            squad.PreviousCharacterId is not { } previous
            || squad.Members.FirstOrDefault(member => member.CharacterId == previous) is not { } left
        )
            return;
        if (_members.Find(member => member.Hero == current) is { } twin)
        {
            // The place must be read before `Remove`, because it comes from the body of the unit.
            _emptyPlaces[current] = twin.Place;
            Remove(twin);
        }
        // When a guest leaves, the previous hero is back.
        if (!_emptyPlaces.Remove(current, out var place) || previous == current)
            return;
        // If the player changes from A to B, A appears where B stood. If A has no health left, the
        // place is only kept under A's id; when the player later changes from C to A, C takes it.
        if (left.HealthNormalized.Value > 0)
            Add(previous, place);
        else
            _emptyPlaces[previous] = place;
    }

    private void Add(CharacterId hero, Place place)
    {
        if (configuration.GetCompanionModel(hero) is not { } model)
            return;
        var unit = companions.Spawn(model with { SpawnPosition = place.Position, SpawnRotation = place.Rotation });
        // The health must be set before the subscription below, which reports the current value at
        // once: the new unit's own health would otherwise overwrite the one that the squad
        // remembers.
        if (squad.Members.FirstOrDefault(member => member.CharacterId == hero) is { } member)
            unit.Health.Normalize = member.HealthNormalized.Value;
        _members.Add(new(hero, unit, unit.State.Health.Subscribe(_ => squad.SetMemberHealth(hero, unit.Health.Normalize))));
    }

    private void Remove(Member member)
    {
        _members.Remove(member);
        // Ends the link to the squad first, so that nothing that happens to the unit's health
        // during its removal is written to the squad.
        member.HealthListener.Dispose();
        companions.Destroy(member.Unit);
    }

    public void Cleanup() => DestroyAll();

    private void DestroyAll()
    {
        // Also stops a `Come` that is still waiting, which would otherwise create the team after
        // this cleanup.
        StopWaiting();
        while (_members.Count > 0)
            Remove(_members[^1]);
        _emptyPlaces.Clear();
    }

    private void StopWaiting()
    {
        _change.Cancel();
        _change = new();
    }

    private sealed record Member(CharacterId Hero, IUnit Unit, IDisposable HealthListener)
    {
        /// <summary>
        /// A fallen member stays in the list and keeps its place until it is exchanged or the team
        /// is removed.
        /// </summary>
        public bool Stands => Unit.State.Health.CurrentValue > 0;
        public Place Place => new(Unit.Body.Position, Unit.Body.Transform.Rotation);
    }
}
