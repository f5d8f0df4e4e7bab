using Newtonsoft.Json;

namespace Korrin.World;

/// Burns for a while when it is lit.
public sealed class CandlePuzzleController : SceneComponent
{
    private readonly CoroutineContainer _light = new();
    private bool _isRetired;

    public event Action? OnLightStateChanged;

    /// Seconds.
    public float LightStateDuration { get; init; } = 5;
    public DesignerActions LightOnActions { get; init; } = new();
    public DesignerActions LightOffActions { get; init; } = new();

    /// Run when the puzzle doesn't need the candle any more.
    public DesignerActions DeactivateActions { get; init; } = new();

    [JsonIgnore]
    public bool IsLightOn { get; private set; }

    /// Puts the candle out, ready to be lit.
    public void Initialize()
    {
        _isRetired = false;
        _light.Stop();
        Switch(false);
    }

    /// Lights the candle. Lighting it again doesn't make it burn longer.
    public void RequestLightOn()
    {
        if (!IsLightOn && !_isRetired)
            _light.Start(Burn());
    }

    public void Deactivate()
    {
        _isRetired = true;
        _light.Stop();
        Switch(false);
        DeactivateActions.Run();
    }

    protected override void OnGone() => _light.Stop();

    private Routine Burn()
    {
        Switch(true);
        yield return Wait.Seconds(LightStateDuration);
        Switch(false);
    }

    private void Switch(bool isOn)
    {
        (isOn ? LightOnActions : LightOffActions).Run();
        if (IsLightOn == isOn)
            return;
        IsLightOn = isOn;
        OnLightStateChanged?.Invoke();
    }
}

/// Solved when all its candles burn at the same time.
public sealed class LightCandlesPuzzleController : AbstractPuzzleController, ICounted
{
    private IPlayerProvider _player = null!;
    private bool _isBegun;

    public required IReadOnlyList<CandlePuzzleController> CandleSet { get; init; }
    public int Count => CandleSet.Count;
    public int Done => CandleSet.Count(candle => candle.IsLightOn);
    public override bool IsUnderWay => _isBegun;

    /// The reward falls where the player is: any bowl may be the last.
    protected override Vector3 DropPosition => _player.Unit?.Body.Position ?? base.DropPosition;

    public void Construct(IPlayerProvider player) => _player = player;

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        foreach (var candle in CandleSet)
        {
            candle.Initialize();
            candle.OnLightStateChanged -= Check;
            candle.OnLightStateChanged += Check;
        }
    }

    public override Vector3 FindNext(Vector3 from) => FindNearest(CandleSet.Where(candle => !candle.IsLightOn), from);

    protected override void Rest()
    {
        foreach (var candle in CandleSet)
        {
            candle.OnLightStateChanged -= Check;
            candle.Deactivate();
        }
        _isBegun = false;
    }

    private void Check()
    {
        _isBegun = Done > 0;
        if (Done == Count)
            CallCompletePuzzle();
    }
}
