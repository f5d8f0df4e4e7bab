namespace Korrin.Tests.World;

public sealed class ShapeTraceCoreTests
{
    private static readonly Vector2[] Square = [new(0.2f, 0.2f), new(0.8f, 0.2f), new(0.8f, 0.8f), new(0.2f, 0.8f)];

    private readonly ShapeTraceCore _core = new();
    private readonly List<string> _heard = [];

    public ShapeTraceCoreTests()
    {
        _core.OnCompleted += () => _heard.Add("completed");
        _core.OnFailed += () => _heard.Add("failed");
    }

    [Fact]
    public void A_stroke_round_a_closed_shape_completes_it()
    {
        _core.Setup(Square, new(true, true, 0.05f));
        Assert.False(_core.TryBegin(new(0.3f, 0.3f)));
        Assert.True(_core.TryBegin(new(0.23f, 0.2f)));
        Assert.Equal(ShapeTraceStatus.Accepted, _core.Step(new(0.5f, 0.22f)).Status);
        Assert.Equal(0.125f, _core.Progress01, 0.001f);
        foreach (var corner in Square.Skip(1))
            _core.Step(corner);
        Assert.Equal(ShapeTraceStatus.Completed, _core.Step(Square[0]).Status);
        Assert.Equal(["completed"], _heard);
        Assert.False(_core.IsActive);
    }

    [Theory]
    [InlineData(0.5f, 0.3f, true)] // strays
    [InlineData(0.3f, 0.2f, true)] // turns back
    [InlineData(0.46f, 0.2f, false)] // turns back a little
    public void A_stroke_fails_when_the_hand_strays_and_waits_when_it_stays_near(float x, float y, bool isFailed)
    {
        _core.Setup(Square, new(true, true, 0.05f));
        _core.TryBegin(Square[0]);
        _core.Step(new(0.5f, 0.2f));
        _core.Step(new(x, y));
        Assert.Equal(isFailed, _heard.Contains("failed"));
        Assert.Equal(!isFailed, _core.IsActive);
        Assert.Equal(isFailed ? 0 : 0.125f, _core.Progress01, 0.001f);
    }

    [Fact]
    public void Lifting_the_hand_early_fails_and_a_shape_without_direction_may_go_back()
    {
        _core.Setup(Square, new(true, false, 0.05f));
        _core.TryBegin(Square[0]);
        _core.Step(new(0.5f, 0.2f));
        Assert.Equal(ShapeTraceStatus.Accepted, _core.Step(new(0.3f, 0.2f)).Status);
        _core.End();
        Assert.Equal(["failed"], _heard);
    }
}
