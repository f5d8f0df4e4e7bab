/*
 * Keeps health bar view models in step with enemies, companions and the player. Initialize
 * subscribes to the unit lists and adds bars for units already present; those subscriptions last
 * until Dispose, so unit bars come and go even while the view is disabled. Enable and Disable
 * govern the player's bar and the two per-frame loops. An elite enemy has an entry in both
 * dictionaries, and RemoveUnit clears both. An Entry ties a bar to its subscriptions, so removing
 * a unit also ends its updates.
 */
using Korrin.UI.HealthBars;
using R3;

namespace Korrin.UI.ViewMediators;

/// Adds health bars to units. The bars follow the heads every frame, after the camera has moved.
public sealed class HealthBarSetViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IActiveEnemyProvider activeEnemyProvider,
    ICompanionsManager companions,
    IPlayerProvider playerProvider,
    HealthBarSettings settings,
    ICameraManager cameraManager
) : IViewMediator, INeedInitialize, IDisposable
{
    private const string LifeIcon = "heart";

    private readonly List<IDisposable> _listeners = [];
    private readonly CoroutineContainer _following = new();
    private readonly Dictionary<IUnit, Entry<HealthBarViewModel>> _units = [];
    private readonly Dictionary<IUnit, Entry<EliteEnemyHealthBarViewModel>> _eliteUnits = [];
    private readonly IRandomService _randomService = RandomServiceProvider.GetDefault();
    private HealthBarSetPopupViewModel _viewModel = null!;
    private Entry<HealthBars.PlayerHealthBarViewModel>? _playerBar;
    private bool _isActive;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<HealthBarSetPopupViewModel>(this);
        _listeners.Add(activeEnemyProvider.ActiveEnemy.Added.Subscribe(change => AddEnemy(change.Item)));
        _listeners.Add(activeEnemyProvider.ActiveEnemy.Removed.Subscribe(change => RemoveUnit(change.Item.Unit)));
        // The subscriptions come first, so that no unit is missed between the two steps. Should
        // one arrive both ways, the ContainsKey checks in AddUnit and AddElite drop the second.
        foreach (var enemy in activeEnemyProvider.ActiveEnemy)
            AddEnemy(enemy);
        _listeners.Add(companions.ActiveCompanions.Added.Subscribe(change => AddFriend(change.Item.Unit)));
        _listeners.Add(companions.ActiveCompanions.Removed.Subscribe(change => RemoveUnit(change.Item.Unit)));
        foreach (var friend in companions.ActiveCompanions)
            AddFriend(friend.Unit);
    }

    public void Enable()
    {
        if (_isActive)
            return;
        _isActive = true;
        playerProvider.OnSpawnPlayer += SpawnPlayerHealthBar;
        // A player that spawned before the subscription was made has to be picked up here.
        if (playerProvider.Unit is { IsExist: true } player)
            SpawnPlayerHealthBar(player);
        _viewModel.Show.Execute(null);
        _following.Start(UpdateHealthBars());
    }

    public void Disable()
    {
        if (!_isActive)
            return;
        playerProvider.OnSpawnPlayer -= SpawnPlayerHealthBar;
        ClearPlayerHealthBar();
        _following.Stop();
        _isActive = false;
    }

    public void Dispose()
    {
        _listeners.DisposeAll();
        ClearPlayerHealthBar();
        // The keys are copied because RemoveUnit takes entries out of both dictionaries during the
        // loop. An elite is listed twice, and its second removal finds nothing. The list
        // subscriptions are ended before this, so no unit is added meanwhile.
        foreach (var unit in _units.Keys.Concat(_eliteUnits.Keys).ToArray())
            RemoveUnit(unit);
    }

    private Routine UpdateHealthBars()
    {
        yield return Wait.ForAll(FollowHeads(), WatchHeads());
    }

    private Routine FollowHeads()
    {
        while (true)
        {
            yield return Wait.Layout;
            var face = playerProvider.Unit?.Animator.Bones.GetBone(HumanBone.Head);
            foreach (var (_, entry) in _units)
            {
                var bar = entry.Model;
                bar.PlayerHead = face;
                // When the head bone is gone, the bar keeps its last HeadPosition until the unit
                // is removed.
                if (!bar.HeadBone.Value.IsAlive)
                    continue;
                bar.HeadPosition.Value = bar.HeadBone.Value.SeenPlace.Position;
                bar.UpdatePosition.Execute(cameraManager.MainCamera);
            }
        }
    }

    private Routine WatchHeads()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            // Starts as false in each frame, so one near elite is enough to set the flag, and it
            // falls back once none is near or the last one has been removed.
            var isNear = false;
            foreach (var (_, entry) in _eliteUnits)
            {
                entry.Model.UpdateHealthVisibility.Execute();
                isNear |= entry.Model.IsNear;
            }
            _viewModel.IsEliteNear.Value = isNear;
        }
    }

    private static bool IsInvisibleUnitHealthBar(IUnit unit) =>
        unit.Animator.Visuals.Invisible.CurrentValue
        || unit.HasAttribute(UnitAttributesUtility.InvisibleHealthBar)
        || unit.HasAttribute(UnitAttributesUtility.Dying);

    private void AddEnemy(EnemyController enemy)
    {
        var unit = enemy.Unit;
        if (unit.HasAttribute(UnitAttributesUtility.WithoutHealthBar))
            return;
        // A unit with a portrait gets two bars: the elite one, which carries its health, and the
        // one at its head with IsHealthShown false. Without a portrait there is only the head bar,
        // and that shows the health.
        if (settings.Elite.TryGetUnitPortrait(unit.Stats.Preset.Id, out var portrait))
            AddElite(unit, portrait);
        AddUnit(unit, isHealthShown: portrait is null);
    }

    private void AddFriend(IUnit unit)
    {
        if (!unit.HasAttribute(UnitAttributesUtility.WithoutHealthBar))
            AddUnit(unit, isHealthShown: true);
    }

    private void AddUnit(IUnit unit, bool isHealthShown)
    {
        if (_units.ContainsKey(unit))
            return;
        var look = unit.Team switch
        {
            UnitTeam.Player => settings.Player,
            UnitTeam.Enemy => settings.Enemy,
            _ => settings.Companion,
        };
        var head = unit.Animator.Bones.GetBone(HumanBone.Head);
        var bar = new HealthBarViewModel
        {
            ShieldConfiguration = { Value = settings.EnemyShield },
            Configuration = { Value = look },
            Scale = { Value = look.HealthBarScale },
            HeadBone = { Value = head },
            HeadPosition = { Value = head.Position },
            IsHealthShown = { Value = isHealthShown },
            PlayerTransform = { Value = playerProvider.Unit?.Body.Transform },
        };
        var entry = new Entry<HealthBarViewModel>(bar);
        entry.Follow(unit.State.Health.Subscribe(_ => bar.Health.Value = unit.State.HealthNormalized));
        // An elite's head bar gets no shield updates; AddElite sends them to the elite bar
        // instead.
        if (isHealthShown)
            entry.Follow(unit.State.AbsorbHealth.Subscribe(amount => bar.ShieldViews.Value = amount));
        // Three sources can hide the bar, and each change checks all three again. If a unit is
        // both invisible and Dying, the end of its invisibility leaves the bar hidden.
        entry.Follow(unit.Animator.Visuals.Invisible.Subscribe(_ => UpdateVisibility()));
        entry.Follow(unit.State.Attributes.Subscribe(UnitAttributesUtility.InvisibleHealthBar, _ => UpdateVisibility()));
        entry.Follow(unit.State.Attributes.Subscribe(UnitAttributesUtility.Dying, _ => UpdateVisibility()));
        // This is a plain event, so its removal is wrapped as a disposable for the entry. Without
        // that, a removed unit would keep the bar in memory and go on writing to it.
        unit.State.OnThreatChanged += UpdateThreat;
        entry.Follow(Disposable.Create(() => unit.State.OnThreatChanged -= UpdateThreat));
        _units.Add(unit, entry);
        _viewModel.Units.Add(bar);
        bar.Init.Execute(head.Position, cameraManager.MainCamera);

        void UpdateVisibility() => bar.IsInvisible.Value = IsInvisibleUnitHealthBar(unit);
        void UpdateThreat() => bar.HasAttackToken.Value = unit.State.Threat >= UnitUtils.MinimalThreat;
    }

    private void AddElite(IUnit unit, Sprite portrait)
    {
        if (_eliteUnits.ContainsKey(unit))
            return;
        var bar = new EliteEnemyHealthBarViewModel
        {
            EnemyConfiguration = { Value = settings.Enemy },
            Icon = { Value = portrait },
            DistanceToHide = settings.Elite.DistanceToHide,
            PlayerTransform = playerProvider.Unit?.Body.Transform,
            EliteEnemyTransform = unit.Body.Transform,
            EnemyGroupId = unit.EnemyController?.EnemyGroup?.ToString() ?? "",
        };
        // A preset without a name gets a generated nickname as plain label text; a preset name
        // goes to NameLocalized instead.
        if (string.IsNullOrEmpty(unit.Stats.Preset.Name))
            bar.NameLabel.Value = NicknameGenerator.GeneratePlayerNickname(_randomService);
        else
            bar.NameLocalized.Value = unit.Stats.Preset.Name;
        var entry = new Entry<EliteEnemyHealthBarViewModel>(bar);
        entry.Follow(unit.State.Health.Subscribe(_ => bar.Health.Value = unit.State.HealthNormalized));
        if (!unit.HasAttribute(UnitAttributesUtility.WithoutShieldBar))
            entry.Follow(unit.State.AbsorbHealth.Subscribe(amount => bar.AbsorbHealth.Value = amount));
        _eliteUnits.Add(unit, entry);
        _viewModel.EliteUnits.Add(bar);
        ShowLives(unit, entry);
        bar.MakeVisible.Execute();
    }

    /// Shows a heart for each stage of enemies that change their way of fighting as they lose health.
    private static void ShowLives(IUnit unit, Entry<EliteEnemyHealthBarViewModel> entry)
    {
        if (unit.Stats.Preset.Skills.PassiveSkills.OfType<UnitStagesModel>().FirstOrDefault() is not { } stages)
            return;
        // Counts the hearts already taken, so that each stage costs one heart only once. A unit
        // first seen at stage 2 loses two hearts at once, and a change to stage 3 takes one more.
        // A return to a lower stage takes none and gives none back.
        var lost = 0;
        entry.Model.Borders.Value = [.. stages.Borders];
        entry.Model.SetLifeIcons.Execute([.. Enumerable.Repeat(Assets.Load<Sprite>(LifeIcon), stages.Stages.Count)]);
        LoseLives(unit.State.HealthStage);
        unit.State.OnHealthStageChange += LoseLives;
        entry.Follow(Disposable.Create(() => unit.State.OnHealthStageChange -= LoseLives));

        void LoseLives(int stage)
        {
            for (; lost < stage; lost++)
                entry.Model.LoseLife.Execute();
        }
    }

    private void RemoveUnit(IUnit unit)
    {
        // There is no return after this block, because an elite also has a plain bar. The
        // subscriptions end before Reset, so the unit can't write to the bar afterwards. A unit
        // without bars passes through unchanged.
        if (_eliteUnits.Remove(unit, out var elite))
        {
            elite.Dispose();
            elite.Model.Reset.Execute();
            _viewModel.EliteUnits.Remove(elite.Model);
        }
        if (!_units.Remove(unit, out var plain))
            return;
        plain.Dispose();
        _viewModel.Units.Remove(plain.Model);
    }

    private void SpawnPlayerHealthBar(IUnit player)
    {
        // A respawn may come while the old bar is still shown; clearing it first keeps a single
        // player bar.
        ClearPlayerHealthBar();
        var bar = new HealthBars.PlayerHealthBarViewModel
        {
            ShieldConfiguration = { Value = settings.EnemyShield },
            Configuration = { Value = settings.Player },
            Scale = { Value = settings.Player.HealthBarScale },
        };
        _playerBar = new(bar);
        _playerBar.Follow(
            player.State.Health.Subscribe(_ =>
            {
                bar.Health.Value = player.State.HealthNormalized;
                SetDanger(player);
            })
        );
        _playerBar.Follow(player.State.AbsorbHealth.Subscribe(amount => bar.ShieldViews.Value = amount));
        _viewModel.PlayerHealthBars.Add(bar);

        // Bars made before this spawn hold the former player's transform, or null if there was
        // none. Bars made later read it from playerProvider themselves.
        var body = player.Body.Transform;
        foreach (var unit in _viewModel.Units)
            unit.PlayerTransform.Value = body;
        foreach (var elite in _viewModel.EliteUnits)
            elite.PlayerTransform = body;
    }

    private void ClearPlayerHealthBar()
    {
        if (_playerBar is not { } shown)
            return;
        _playerBar = null;
        shown.Dispose();
        _viewModel.PlayerHealthBars.Remove(shown.Model);
    }

    /// <summary>
    /// The health fraction is first turned into a value of HealthPattern, and that value is
    /// compared with HealthCondition. An equal value already counts as danger.
    /// </summary>
    private void SetDanger(IUnit player) =>
        _viewModel.IsDanger.Value =
            settings.Player.HealthPattern.At(player.State.HealthNormalized) <= settings.Player.LowHealthAnimation.HealthCondition;

    /// A bar with its subscriptions to the unit, until it is disposed.
    private sealed record Entry<T>(T Model) : IDisposable
    {
        private readonly List<IDisposable> _listeners = [];

        public void Follow(IDisposable listener) => _listeners.Add(listener);

        /// <summary>
        /// Ends the subscriptions only; the caller still has to take Model out of the view model's
        /// collection.
        /// </summary>
        public void Dispose() => _listeners.DisposeAll();
    }
}
