/*
 * Takes one strand through its states: `Shoot` starts the flight, `Arrive` makes it hold,
 * `Destroy(float)` starts the fade and `Destroy()` ends it for good. `Init` must come before
 * `Shoot`, because the flight time is worked out from the data. `OnLateFrame` drives all this: it
 * releases a strand that has lost an end, advances the two clocks, changes the state when the
 * phase is over, and draws. The end is announced once, whether it comes through `Destroy()` or
 * `OnGone`.
 */
using Newtonsoft.Json;

namespace Korrin.Visuals;

/// A strand of a skill: flies to its goal, holds, and fades when it is released. When one of its ends is destroyed, the strand releases
/// itself.
public sealed class MathWeb : AbstractMathWeb
{
    private IMathWebData? _spawnData;
    private IMathWebData? _destroyData;
    private IWebSpawner? _webSpawner;
    private EffectsPoolsManger? _effectsPoolsManger;
    private Transform? _start;
    private Transform? _finish;
    /// <summary>
    /// The ends as last seen. The fade is drawn from these, because `Destroy(float)` lets go of the
    /// transforms.
    /// </summary>
    private Vector3 _lastStart;
    private Vector3 _lastFinish;
    /// <summary>
    /// Made only for a strand shot at a point, and owned by it: the next such shot or `OnGone`
    /// destroys it.
    /// </summary>
    private SceneObject? _spawnedTarget;
    /// <summary>
    /// Both clocks start at 0 with a shot and with a fade, but arrival resets only `_stateTime`,
    /// which then times the narrowing.
    /// </summary>
    private float _phaseTime;
    private float _phaseDuration;
    private float _stateTime;
    private bool _isDestroyed;
    /// <summary>
    /// Whether each end is shifted by `Gravity` in the fade. A plain `Destroy(float)` leaves these
    /// as they are, so both ends are shifted unless `Despawn` said otherwise.
    /// </summary>
    private bool _detachStart = true;
    private bool _detachFinish = true;

    /// A strand that is thrown while the game stands still runs in real time.
    [JsonIgnore]
    public bool UsesRealTime { get; set; }

    /// <summary>
    /// Follows the state, so the same call can give different tunings before and after a release.
    /// The base class demands a setter, but it does nothing; data comes in through `Init`.
    /// </summary>
    [JsonIgnore]
    public override IMathWebData? Data
    {
        get => State == WebState.Destroy ? _destroyData : _spawnData;
        set { }
    }

    public void Init(IMathWebData? spawnData, IMathWebData? destroyData, IWebSpawner webSpawner, EffectsPoolsManger? effectsPoolsManger)
    {
        _spawnData = spawnData;
        _destroyData = destroyData;
        _webSpawner = webSpawner;
        _effectsPoolsManger = effectsPoolsManger;
    }

    public override void Shoot(Transform? from, Transform? to)
    {
        if (_isDestroyed)
            return;
        _start = from;
        _finish = to;
        if (Data is { } data && from.IsAlive && to.IsAlive)
        {
            _lastStart = from.Position;
            _lastFinish = to.Position;
            var near = data.SpawnDistance.X;
            var far = data.SpawnDistance.Y;
            // With durations 0.2 to 0.6 and distances 5 to 25, a shot over 15 metres takes 0.4
            // seconds. Equal distances leave no span to take a share of, so the first duration
            // counts.
            _phaseDuration = float.Lerp(
                data.SpawnDuration.X,
                data.SpawnDuration.Y,
                near == far ? 0 : float.Share(near, far, Vector3.Distance(_lastStart, _lastFinish))
            );
        }
        _phaseTime = 0;
        _stateTime = 0;
        State = WebState.Spawn;
    }

    public override void Shoot(Transform? from, Vector3 to)
    {
        _spawnedTarget?.Destroy();
        _spawnedTarget = new SceneObject("WebTarget");
        _spawnedTarget.Transform.Position = to;
        Shoot(from, _spawnedTarget.Transform);
    }

    public override void SetTargetConstraint(Transform? targetTransform) => _finish = targetTransform;

    public override void Despawn(bool detachStart, bool detachFinish)
    {
        _detachStart = detachStart;
        _detachFinish = detachFinish;
        Destroy(_destroyData is { } data ? RandomServiceProvider.GetDefault().Range(data.SpawnDuration.X, data.SpawnDuration.Y) : 0);
    }

    public override void Destroy(float duration)
    {
        if (_isDestroyed || State == WebState.Destroy)
            return;
        State = WebState.None;
        // The fade is drawn right up to `_lastFinish`, so the cone's length is taken off once,
        // here.
        _lastFinish = BeforeCone(_lastStart, _lastFinish);
        _start = null;
        _finish = null;
        _phaseTime = 0;
        _stateTime = 0;
        _phaseDuration = duration;
        WebCone?.DespawnAnimation(duration);
        State = WebState.Destroy;
    }

    public override void Destroy()
    {
        if (_isDestroyed)
            return;
        // Set before anyone is told, so that a listener or the spawner calling back, or `OnGone`
        // later, can't announce the end twice.
        _isDestroyed = true;
        State = WebState.None;
        NotifyOnWebDestroyed();
        _webSpawner?.Destroy(this);
    }

    // The strand is drawn after the animation, so that it begins at the hand in the same picture.
    protected override void OnLateFrame()
    {
        if (IsRenderBlocked)
            return;
        // `Draw` reads both transforms unless the strand is fading, so a lost end has to start the
        // fade first. The rest of this frame then already belongs to the fade.
        if (State != WebState.Destroy && !(_start.IsAlive && _finish.IsAlive))
            Despawn(true, true);
        var delta = UsesRealTime ? Clock.RealDelta : Clock.Delta;
        _stateTime += delta;
        _phaseTime += delta;
        // A duration of 0 is over at once, so `Draw` never divides by it. A holding strand comes
        // in here each frame too, since `_phaseTime` runs on.
        if (_phaseTime >= _phaseDuration)
        {
            if (State == WebState.Destroy)
            {
                Destroy();
                return;
            }
            if (State == WebState.Spawn)
                Arrive();
            // A listener of OnSpawnComplete may have ended the strand.
            if (IsRenderBlocked)
                return;
        }
        Draw();
    }

    protected override void OnGone()
    {
        // The helper target is a scene object of its own and would outlive the strand.
        _spawnedTarget?.Destroy();
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        NotifyOnWebDestroyed();
    }

    private void Draw()
    {
        if (State == WebState.Destroy)
        {
            // The same shift for the whole fade: a `Gravity` of -2 and 0.5 seconds put a detached
            // end 1 metre lower from the first frame on.
            var sunk = Vector3.Up * (Data!.Gravity * _phaseDuration);
            Draw(
                1 - _stateTime / _phaseDuration,
                _phaseDuration,
                _detachStart ? _lastStart + sunk : _lastStart,
                _detachFinish ? _lastFinish + sunk : _lastFinish
            );
            return;
        }
        _lastStart = _start!.Position;
        _lastFinish = _finish!.Position;
        var finish = BeforeCone(_lastStart, _lastFinish);
        if (State == WebState.Spawned)
            Draw(_stateTime / ScaleWidthDuration, ScaleWidthDuration, _lastStart, finish);
        else
            Draw(
                _stateTime / _phaseDuration,
                _phaseDuration,
                _lastStart,
                Vector3.Lerp(_lastStart, finish, Math.Clamp(_phaseTime / _phaseDuration, 0, 1))
            );
    }

    private void Arrive()
    {
        // The state changes before listeners are told, so that one of them can release the strand
        // at once without it being set back to holding.
        State = WebState.Spawned;
        _stateTime = 0;
        _effectsPoolsManger?.RetrieveElement<EffectPoolableElement, Vector3>(
            Data?.ConnectWebEffectId,
            _finish!.Position,
            static (effect, at) =>
            {
                effect.Transform.AttachTo(null);
                effect.Transform.Position = at;
            }
        );
        NotifyOnSpawnComplete();
    }
}
