using Engine.Tests.Assets;

namespace Engine.Tests.Samples;

/// A candle that burns for a while after it was lit.
public sealed class Candle : SceneComponent
{
    private Routine? _burning;

    public float Seconds { get; init; } = 5;
    public event Action? Changed;
    public bool IsBurning { get; private set; }

    /// Called by the designer actions of whatever lights the candle.
    public void Light()
    {
        if (IsBurning)
            return;
        // The routine is stored before its first step, because that may already call Retire.
        _burning = Burn();
        StartRoutine(_burning);
    }

    public void Retire() => StopRoutine(_burning);

    private Routine Burn()
    {
        Switch(true);
        yield return Wait.Seconds(Seconds);
        Switch(false);
    }

    private void Switch(bool isBurning)
    {
        IsBurning = isBurning;
        Changed?.Invoke();
    }
}

/// Solved when all its candles burn at the same time.
public sealed class CandlePuzzle : SceneComponent
{
    private List<string> _solved = null!;

    public required string Id { get; init; }
    public required IReadOnlyList<Candle> Candles { get; init; }
    public DesignerActions CompleteActions { get; init; } = new();

    public void Construct(List<string> solved) => _solved = solved;

    protected override void OnCreated()
    {
        foreach (var candle in Candles)
            candle.Changed += Check;
    }

    private void Check()
    {
        if (_solved.Contains(Id) || !Candles.All(candle => candle.IsBurning))
            return;
        _solved.Add(Id);
        foreach (var candle in Candles)
            candle.Retire();
        CompleteActions.Run();
    }
}

public class CandleTests
{
    private const string Scene = """
        {
          "name": "Temple",
          "children": [
            {
              "name": "Candles",
              "components": [
                { "$type": "CandlePuzzle", "id": "lanterns", "candles": ["First", "Second"], "completeActions": ["Lamp.IsActive = true"] }
              ],
              "children": [
                { "name": "First", "template": "puzzles/candle" },
                { "name": "Second", "template": "puzzles/candle", "components": [{ "$type": "Candle", "seconds": 8 }] },
                { "name": "Lamp", "isActive": false }
              ]
            }
          ]
        }
        """;

    [Fact]
    public void A_puzzle_out_of_documents_is_solved_when_all_candles_burn_at_once()
    {
        using var engine = new TestEngine(
            new()
            {
                Files = new TextFiles(
                    ("Scenes/Temple", Scene),
                    ("puzzles/candle", """{ "name": "Candle", "components": [{ "$type": "Candle" }] }""")
                ),
            }
        );
        var solved = new List<string>();
        Current.Scenes.Services.Bind(solved);
        var puzzle = engine.Host.UpdateUntil(Current.Scenes.Load("Temple")).Roots[0].Transform;
        var first = puzzle.Child(0).Get<Candle>();
        var second = puzzle.Child(1).Get<Candle>();

        second.Light();
        engine.Update(7 * 60);
        Assert.True(second.IsBurning);
        engine.Update(2 * 60);
        first.Light();
        Assert.Empty(solved);

        second.Light();
        Assert.Equal(["lanterns"], solved);
        Assert.True(puzzle.Child(2).SceneObject.IsActiveInScene);
        engine.Update(10 * 60);
        Assert.True(first.IsBurning && second.IsBurning);
        Assert.Empty(engine.Lines);
    }
}
