/*
 * Runs one fight: about every 0.1 seconds it ticks one BotTokensManager per target, which may
 * start an attack. The player's manager outlives a change of hero, while a neutral target gets its
 * own and loses it on removal. Bots are registered with all managers, so they can be chosen for
 * any target. SetPlay starts and stops both the loop and the target events. Bots give tokens back
 * through ReturnToken, which asks the managers in turn until one recognises its own.
 */
namespace Korrin.Units;

/// Distributes the attacks of one fight, so that only a few enemies attack at a time, however many there are.
public interface IBotsBrain
{
    BotsBrainId Id { get; }

    /// The number of attacks so far, on all targets.
    int TotalAttacks { get; }
    void SetPlay(bool state);

    /// Adds a bot. Adding it again has no effect.
    void RegisterBot(IBot bot);
    void RemoveBot(IBot bot);
    void ReturnToken(IAttackToken? token);
    void Clear();
}

public sealed class BotsBrain : IBotsBrain
{
    /// <summary>
    /// A manager starts at most one attack per tick, so a target gets about ten new attacks per
    /// second at most.
    /// </summary>
    private const float TickSeconds = 0.1f;

    private readonly IBotsBrainConfigStorage _configStorage;
    private readonly IBotGroupFactory _groupsFactory;
    private readonly IBotTargetsStorage _targetsStorage;
    private readonly CoroutineContainer _loop = new();
    private readonly List<IBotTokensManager> _neutralTargetManagerSet = [];
    /// <summary>
    /// Kept here too, so that managers created later also get these bots.
    /// </summary>
    private readonly List<IBot> _bots = [];
    private IBotTokensManager? _playerTargetManager;
    private bool _isPlaying;

    public BotsBrain(
        BotsBrainId id,
        IBotsBrainConfigStorage configStorage,
        IBotGroupFactory groupsFactory,
        IBotTargetsStorage targetsStorage
    )
    {
        Id = id;
        _configStorage = configStorage;
        _groupsFactory = groupsFactory;
        _targetsStorage = targetsStorage;
        // Covers only the targets present now; the events are followed from SetPlay(true) on.
        foreach (var target in targetsStorage.Targets)
            AddTarget(target);
    }

    public BotsBrainId Id { get; }

    public int TotalAttacks
    {
        get
        {
            var total = _playerTargetManager?.TotalAttacks ?? 0;
            foreach (var manager in _neutralTargetManagerSet)
                total += manager.TotalAttacks;
            return total;
        }
    }

    public void SetPlay(bool state)
    {
        Follow(state);
        if (state)
        {
            _loop.Start(Think());
            return;
        }
        // The loop stops first, so that no tick gives out the returned tokens again.
        _loop.Stop();
        _playerTargetManager?.ForceTakeBackTokens();
        foreach (var manager in _neutralTargetManagerSet)
            manager.ForceTakeBackTokens();
    }

    public void RegisterBot(IBot bot)
    {
        AssertUtils.NotNull(bot, "Bot");
        if (!_bots.Contains(bot))
            _bots.Add(bot);
        _playerTargetManager?.RegisterBot(bot);
        foreach (var manager in _neutralTargetManagerSet)
            manager.RegisterBot(bot);
    }

    public void RemoveBot(IBot bot)
    {
        AssertUtils.NotNull(bot, "Bot");
        _bots.Remove(bot);
        _playerTargetManager?.RemoveBot(bot);
        foreach (var manager in _neutralTargetManagerSet)
            manager.RemoveBot(bot);
    }

    public void ReturnToken(IAttackToken? token)
    {
        // Null is ignored, so only a real token that no manager owns reaches the exception.
        if (token is null || _playerTargetManager?.TryReturnToken(token) == true)
            return;
        foreach (var manager in _neutralTargetManagerSet)
            if (manager.TryReturnToken(token))
                return;
        throw new InvalidOperationException("Token has no available manager");
    }

    public void Clear()
    {
        Follow(false);
        // Tokens are not taken back here: BotsBrainProvider.Remove has already dropped the id, so
        // a bot with a token could not find its brain and Get would throw.
        _loop.Stop();
        _bots.Clear();
    }

    /// Pauses and resumes with the game. On resuming, the targets that were added or removed meanwhile are updated.
    private void Follow(bool isPlaying)
    {
        // A repeated call must not subscribe twice, or each change of targets would be handled
        // twice.
        if (isPlaying == _isPlaying)
            return;
        _isPlaying = isPlaying;
        if (!isPlaying)
        {
            _targetsStorage.OnTargetRemove -= RemoveTarget;
            _targetsStorage.OnTargetAdd -= AddTarget;
            return;
        }
        _targetsStorage.OnTargetRemove += RemoveTarget;
        _targetsStorage.OnTargetAdd += AddTarget;
        // Managers whose targets remain are kept with their attack counts, and AddTarget makes no
        // second one for them.
        _neutralTargetManagerSet.RemoveAll(manager => !_targetsStorage.Targets.Contains(manager.Target!));
        foreach (var target in _targetsStorage.Targets)
            AddTarget(target);
    }

    private Routine Think()
    {
        while (true)
        {
            _playerTargetManager?.Tick();
            // An index loop keeps working if a tick changes the list, where foreach would throw.
            for (var i = 0; i < _neutralTargetManagerSet.Count; i++)
                _neutralTargetManagerSet[i].Tick();
            yield return Wait.Seconds(TickSeconds);
        }
    }

    /// Adds a target. A new hero takes over the tokens for the previous hero.
    private void AddTarget(IUnit target)
    {
        if (!target.IsPlayer())
        {
            if (!_neutralTargetManagerSet.Exists(manager => manager.Target == target))
                _neutralTargetManagerSet.Add(CreateManager(target));
        }
        else if (_playerTargetManager is null)
            _playerTargetManager = CreateManager(target);
        else
            _playerTargetManager.SetTarget(target);
    }

    private BotTokensManager CreateManager(IUnit target)
    {
        // The config is read once, so BotsBrainConfigStorage.SetConfigForTarget must run before
        // the target gets its manager.
        var manager = new BotTokensManager(_configStorage.GetTargetConfig(target), _groupsFactory, target);
        foreach (var bot in _bots)
            manager.RegisterBot(bot);
        return manager;
    }

    private void RemoveTarget(IUnit target)
    {
        if (target.IsPlayer())
        {
            // The manager stays without a target, so its tokens can still be returned and the next
            // hero reuses it.
            _playerTargetManager?.ResetTarget();
            return;
        }
        for (var i = _neutralTargetManagerSet.Count - 1; i >= 0; i--)
        {
            if (_neutralTargetManagerSet[i].Target != target)
                continue;
            // Must come before RemoveAt: ReturnToken searches this list and would throw for a
            // token whose manager is gone.
            _neutralTargetManagerSet[i].ForceTakeBackTokens();
            _neutralTargetManagerSet.RemoveAt(i);
        }
    }
}
