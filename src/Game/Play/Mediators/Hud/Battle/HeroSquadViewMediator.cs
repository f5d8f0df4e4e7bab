/*
 * Keeps a card and a wheel entry for each squad member and turns taps and keys into hero switches.
 * FollowSquad waits for the squad service and then subscribes until Dispose, so the cards stay
 * current even while the screen is closed; Enable and Disable govern just the keys and pending
 * requests. Every request goes through Call, which stores it in _called, and BringCalled, which
 * waits for locks before TrySelectCharacter makes the switch. The locks meet in _lockedUntil,
 * which is raised through the view model's BlockHeroSelection command.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// The squad's cards, and the ways to switch to another hero.
public sealed class HeroSquadViewMediator(
    IHeroesSquadService squadService,
    HealthBarSettings healthBarSettings,
    HeroFaces faces,
    IUnitsDatabase unitsDatabase,
    ICharacterProvider characterProvider,
    IInputManager inputManager,
    IGameSettingsConfiguration gameSettingsConfiguration,
    ITimeScaleService timeScaleService,
    IReviveCharacterRequest reviveCharacterRequest,
    ISkillEnergySettings skillEnergySettings,
    IPlayerProvider playerProvider,
    ISignalObservable signals,
    WatchedScenes watched,
    LentHeroes lentHeroes
) : IBattleScreenPart, IDisposable
{
    /// <summary>
    /// Runs from Hero1 to Hero9 and ends with Hero0, so the index in this array is the place in the
    /// squad: Hero0 has index 9 and means the tenth member.
    /// </summary>
    private static readonly string[] HeroKeys = [.. Enumerable.Range(1, 10).Select(number => $"Hero{number % 10}")];

    private const string RefusalSound = "Refuse";

    /// Seconds in which no switch is possible: after a switch, and while a finishing move begins, which would be lost with all its energy.
    /// A request during this time waits at most as long as the lock after a switch.
    private const float SwitchMembersLockTime = 0.4f;
    private const float BigFinishLockTime = 1.5f;

    /// From this many heroes on, players with touch screens choose them on a wheel: the cards would be too small for fingers.
    private const int Many = 5;

    /// <summary>
    /// Subscriptions to the squad itself. Those that belong to one member are kept in its link and
    /// end with it.
    /// </summary>
    private readonly List<IDisposable> _listeners = [];
    private readonly List<HeroSquadMemberLink> _memberLinks = [];
    private readonly CoroutineContainer _calling = new();
    /// <summary>
    /// The hero who has been requested but not yet brought. FindByKey also counts its steps from
    /// here.
    /// </summary>
    private CharacterId? _called;

    private HeroSquadViewModel _squadModel = null!;
    private bool _isEnabled;
    /// <summary>
    /// Remembers that the slow motion came from the wheel, so that ResetTimeScale leaves a time
    /// scale set elsewhere alone.
    /// </summary>
    private bool _isTimeScaleChangedBySpinner;
    /// <summary>
    /// A moment on Clock.RealNow. Locks can lengthen it but not shorten it; Disable alone sets it
    /// back.
    /// </summary>
    private double _lockedUntil;

    // A hero in a scene cannot be switched: with both hands on a rope, for example, the next hero would walk wherever the rope is moved.
    private bool IsLocked =>
        Clock.RealNow < _lockedUntil
        || HasFallen
        || watched.IsScene
        || playerProvider.Unit is { State.IsCinematicPlaying: true } or { Input.IsActive: false };

    /// The hero in play is defeated. Then no other hero can take over.
    private bool HasFallen => squadService is { HasSelectedMember: true, SelectedMember.HealthNormalized.Value: <= 0 };

    /// <summary>
    /// Does not wait for the squad, so Enable may run while there are no cards yet. That is why
    /// Enable checks IsInitialized before it shows the selected hero.
    /// </summary>
    public void Begin(BattleScreenViewModel screen)
    {
        _squadModel = screen.HeroSquadViewModel;
        FollowSquad().Forget();
    }

    public void Enable()
    {
        _isEnabled = true;
        inputManager.States.OnSetState += SetInputState;
        if (squadService is { IsInitialized: true, HasSelectedMember: true })
            ShowSelected();
    }

    /// <summary>
    /// Drops the pending request and the lock, so that no switch happens after the screen has
    /// closed, and ends slow motion if the wheel was still being dragged.
    /// </summary>
    public void Disable()
    {
        _isEnabled = false;
        _lockedUntil = 0;
        _called = null;
        _calling.Stop();
        inputManager.States.OnSetState -= SetInputState;
        ResetTimeScale();
    }

    public void Dispose()
    {
        // Goes through a copy, because RemoveLink takes the link out of the same list.
        foreach (var link in _memberLinks.ToArray())
            RemoveLink(link);
        Input.KindChanged -= ShowCardsOrWheel;
        _listeners.DisposeAll();
        squadService.CharacterSelected -= ShowSelected;
        signals.Unsubscribe<CharacterSkillObtainedSignal>(ShowUltimates);
        faces.Changed -= ShowFaces;
        playerProvider.Unsubscribe<SkillStartSignal>(LockForBigFinish);
    }

    private async Task FollowSquad()
    {
        while (!squadService.IsInitialized)
            await Wait.Frame;
        _squadModel.UpdateCanSelectNewMember.AddListener(model => model.CanSelectNewMember.Value = _isEnabled);
        // The later end wins. If a finishing move at second 10 locks until 11.5, a lock of 0.4
        // seconds requested at 10.2 leaves it at 11.5.
        _squadModel.BlockHeroSelection.AddListener(seconds => _lockedUntil = Math.Max(_lockedUntil, Clock.RealNow + seconds));
        _squadModel.OnSpinnerDragBegin.AddListener(SlowDown);
        _squadModel.OnSpinnerDragEnd.AddListener(ResetTimeScale);
        _squadModel.OnUpdateView.AddListener(() => HapticPlayback.PlayPreset(HapticPresetType.LightImpact));
        _listeners.Add(squadService.Members.Added.Subscribe(change => AddMember(change.Item)));
        _listeners.Add(squadService.Members.Removed.Subscribe(change => RemoveMember(change.Item)));
        squadService.CharacterSelected += ShowSelected;
        signals.Subscribe<CharacterSkillObtainedSignal>(ShowUltimates);
        faces.Changed += ShowFaces;
        playerProvider.Subscribe<SkillStartSignal>(LockForBigFinish);
        // Members who joined before the subscription get their cards here.
        foreach (var member in squadService.Members)
            AddMember(member);
        Input.KindChanged += ShowCardsOrWheel;
    }

    /// <summary>
    /// Runs after each change of the squad or the input device. With touch, four heroes have cards;
    /// when the fifth joins, all five entries are put on the wheel at once, and when one leaves,
    /// the wheel is emptied again.
    /// </summary>
    private void ShowCardsOrWheel()
    {
        var isWheel = _memberLinks.Count >= Many && Input.Kind == InputKind.Touch;
        var entries = _squadModel.SpinnerMembers;
        if (!isWheel)
            while (entries.Count > 0)
                entries.RemoveAt(entries.Count - 1);
        else
            foreach (var link in _memberLinks)
                if (!entries.Contains(link.SpinnerModel))
                    entries.Add(link.SpinnerModel);
        _squadModel.IsSpinnerSelectorOn.Value = isWheel;
        ScrollToSelectedCharacter();
    }

    private void ScrollToSelectedCharacter()
    {
        if (_squadModel.IsSpinnerSelectorOn.Value && _memberLinks.Find(link => link.Member.IsSelected) is { } selected)
            _squadModel.ScrollTo.Execute(selected.SpinnerModel);
    }

    private void AddMember(IHeroSquadMember member)
    {
        var card = new HeroSquadMemberViewModel
        {
            HealthBarConfiguration = { Value = healthBarSettings.Player },
            Icon = { Value = faces.Of(characterProvider.Get(member.CharacterId)) },
            Name = { Value = unitsDatabase.Get(new(member.CharacterId)).Name.ToString() },
        };
        var entry = new HeroSquadMemberSpinnerViewModel
        {
            HealthBarConfiguration = { Value = card.HealthBarConfiguration.Value },
            Icon = { Value = card.Icon.Value },
            Name = { Value = card.Name.Value },
        };
        var link = new HeroSquadMemberLink(member, card, entry);
        // The link is listed before the listeners are added, so that ShowStates, called from one
        // of them, already covers the new card.
        _memberLinks.Add(link);
        link.Listeners.Add(
            member.HealthNormalized.Subscribe(value =>
            {
                card.Health.Value = entry.Health.Value = value;
                // Health decides whether the hero in play has fallen, and this in turn hides or
                // shows all the cards.
                ShowStates();
            })
        );
        link.Listeners.Add(member.SkillEnergy.Subscribe(_ => ShowUltimate(member, card)));
        card.TrySelect.AddListener((_, _) => Call(member.CharacterId));
        entry.TrySelect.AddListener(
            (_, _) =>
            {
                Call(member.CharacterId);
                // The request may still be waiting or be refused, so the wheel turns back to the
                // hero who is in play.
                ScrollToSelectedCharacter();
            }
        );
        _squadModel.Members.Add(card);
        ShowCardsOrWheel();
    }

    private void RemoveMember(IHeroSquadMember member)
    {
        // Matches by hero id and copies the result, since RemoveLink changes the list that is
        // being searched.
        foreach (var link in _memberLinks.Where(link => link.Member.CharacterId == member.CharacterId).ToArray())
            RemoveLink(link);
        ShowCardsOrWheel();
    }

    private void RemoveLink(HeroSquadMemberLink link)
    {
        // Listeners end first, so that the member no longer writes to a card that is being taken
        // away.
        link.Listeners.DisposeAll();
        _memberLinks.Remove(link);
        _squadModel.Members.Remove(link.Model);
        _squadModel.SpinnerMembers.Remove(link.SpinnerModel);
    }

    /// Updates the heroes' cards. The card of the hero in play is hidden; after a defeat all of them are.
    private void ShowStates()
    {
        foreach (var link in _memberLinks)
        {
            var isSelected = link.Member.IsSelected;
            link.Model.State.Value = link.SpinnerModel.State.Value = isSelected
                ? Korrin.UI.HeroSquadMemberState.Selected
                : Korrin.UI.HeroSquadMemberState.Active;
            link.Model.IsVisible.Value = !isSelected && !HasFallen;
        }
    }

    /// Shows how much energy a hero has for the finishing move, so that the player can switch to one who is ready.
    private void ShowUltimate(IHeroSquadMember member, HeroSquadMemberViewModel card)
    {
        // The cast keeps the fraction: 50 of 200 gives 0.25, and from 200 on the hero is ready. A
        // hero without an ultimate is shown as not obtained, however much energy there is.
        var power = (float)member.SkillEnergy.Value / skillEnergySettings.RequiredAmountForUse;
        card.AttackPower.Value = power;
        card.Ultimate.Value =
            !member.HasUltimate ? HeroSquadMemberUltimate.NotObtained
            : power >= 1 ? HeroSquadMemberUltimate.ReadyToUse
            : HeroSquadMemberUltimate.Active;
    }

    /// <summary>
    /// The unused parameter lets the method serve as the handler of CharacterSelected and also be
    /// called directly.
    /// </summary>
    private void ShowSelected(CharacterId? _ = null)
    {
        ShowStates();
        ScrollToSelectedCharacter();
    }

    private void ShowFaces()
    {
        foreach (var link in _memberLinks)
            link.Model.Icon.Value = link.SpinnerModel.Icon.Value = faces.Of(characterProvider.Get(link.Member.CharacterId));
    }

    private void ShowUltimates()
    {
        foreach (var link in _memberLinks)
            ShowUltimate(link.Member, link.Model);
    }

    private void Call(CharacterId characterId)
    {
        _called = characterId;
        _calling.Start(BringCalled());
    }

    /// If several heroes are requested in quick succession, the last one comes. A finishing move is never interrupted.
    private Routine BringCalled()
    {
        // A finishing move is waited for without limit, any other lock for up to 0.4 seconds. The
        // time spent on the finishing move counts as well: after one of a second, a lock that
        // still holds leads straight to the refusal.
        for (var waited = 0f; IsFinishing || IsLocked && waited < SwitchMembersLockTime; waited += Clock.RealDelta)
            yield return Wait.Frame;
        var called = _called!;
        // Cleared before the switch, so that the next step by key counts from the selected hero
        // again.
        _called = null;
        if (IsLocked)
            GlobalAudioPlayer.PlaySFX(RefusalSound);
        else
            TrySelectCharacter(called);
    }

    private void TrySelectCharacter(CharacterId characterId)
    {
        // Skills are ended only if the requested hero is in the squad, alive and not yet in play.
        // Otherwise the hero in play would lose them without any switch.
        if (
            squadService.Members.Any(member =>
                member is { IsSelected: false, HealthNormalized.Value: > 0 } && member.CharacterId == characterId
            )
        )
            EndSkills();
        var response = squadService.TrySelectMember(characterId);
        if (response == SelectSquadHeroResponse.Success)
            lentHeroes.Choose(characterId);
        // Choosing the hero who is already in play locks as well, although nothing changes.
        if (response is SelectSquadHeroResponse.Success or SelectSquadHeroResponse.AlreadySelected)
            _squadModel.BlockHeroSelection.Execute(SwitchMembersLockTime);
        if (response != SelectSquadHeroResponse.Dead)
            return;
        // For a defeated hero a revival is offered. Its ad option tries the same selection again,
        // while the first option does nothing.
        reviveCharacterRequest
            .Build(characterId)
            .SetFirstOptionAction(() => { })
            .SetAdsOptionAction(_ => TrySelectCharacter(characterId))
            .Start(0);
    }

    /// Ends those skills of the hero in play that may be interrupted, before the switch.
    private void EndSkills()
    {
        // Works on a copy, so that the loop does not depend on the list staying unchanged while
        // skills are interrupted. Without a unit or active skills there is nothing to end.
        foreach (var skill in playerProvider.Unit?.CombatManager.ActiveSkills?.AllSkills.ToArray() ?? [])
            if (skill.Status == SkillStatus.Running && squadService.AvailableToInterruptFamilies.Contains(skill.Family))
                skill.Interrupt();
    }

    /// <summary>
    /// Other skills do not lock the switch when they start.
    /// </summary>
    private void LockForBigFinish(SkillStartSignal signal)
    {
        if (signal.Skill is FatalitySkill)
            _squadModel.BlockHeroSelection.Execute(BigFinishLockTime);
    }

    private void SetInputState(string action, ButtonState state, float duration)
    {
        // During a scene or a talk the hero cannot be switched.
        if (state == ButtonState.Press && !watched.IsWatching && FindByKey(action) is { } chosen)
            Call(chosen.CharacterId);
    }

    /// <summary>
    /// False as well when there is no unit, so that BringCalled cannot wait forever for a hero who
    /// is gone.
    /// </summary>
    private bool IsFinishing => playerProvider.Unit is { IsExist: true } hero && hero.HasAttribute(UnitAttributesUtility.Finishing);

    private IHeroSquadMember? FindByKey(string action)
    {
        var members = squadService.Members;
        if (members.Count == 0)
            return null;
        // Hero3 gives place 2, the third member. A number beyond the squad's size gives null, and
        // the key does nothing.
        if (Array.IndexOf(HeroKeys, action) is >= 0 and var place)
            return members.ElementAtOrDefault(place);
        var step = action switch
        {
            "PreviousHero" => -1,
            "NextHero" => 1,
            _ => 0,
        };
        if (step == 0)
            return null;
        // Steps start from a pending request if there is one. With A in play and the order A, B,
        // C, two quick presses of NextHero request B and then C.
        var from = _called ?? members.FirstOrDefault(member => member.IsSelected)?.CharacterId;
        // The neighbour is sought among the cards, so the keys follow the order of the view model.
        var beside = _squadModel.Beside(_memberLinks.Find(link => link.Member.CharacterId == from)?.Model, step);
        return _memberLinks.Find(link => link.Model == beside)?.Member;
    }

    private void SlowDown()
    {
        _isTimeScaleChangedBySpinner = true;
        var slow = gameSettingsConfiguration.SpinnerSlowMotionConfig;
        timeScaleService.SetTimeScale(slow.EnableSlowMotionDuration, slow.SlowMotionTimeScaleValue);
    }

    /// <summary>
    /// Called at the end of a drag and by Disable. The flag makes a second call harmless.
    /// </summary>
    private void ResetTimeScale()
    {
        if (!_isTimeScaleChangedBySpinner)
            return;
        timeScaleService.ResetTimeScale(gameSettingsConfiguration.SpinnerSlowMotionConfig.ResetSlowMotionDuration);
        _isTimeScaleChangedBySpinner = false;
    }

    /// A hero with the card and the entry of the wheel.
    private sealed record HeroSquadMemberLink(
        IHeroSquadMember Member,
        HeroSquadMemberViewModel Model,
        HeroSquadMemberSpinnerViewModel SpinnerModel
    )
    {
        /// <summary>
        /// Subscriptions to this member's health and energy, which RemoveLink disposes.
        /// </summary>
        public List<IDisposable> Listeners { get; } = [];
    }
}
