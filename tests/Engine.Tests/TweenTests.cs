namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Transform _thing = new SceneObject("thing").Transform;
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_tween_arrives_when_a_wait_of_the_same_length_ends()
    {
        var tween = Tween.Move(_thing, new(4, 0, 0), 0.5f).With(Ease.Linear).Then(() => _told.Add("arrived"));
        _engine.Update(16);
        Assert.Equal(2, _thing.Position.X, 0.001f);
        _engine.Update(14);
        Assert.True(tween.IsRunning);
        _engine.Update();
        Assert.False(tween.IsRunning);
        Assert.Equal(new(4, 0, 0), _thing.Position);
        Assert.Equal(["arrived"], _told);
    }

    [Fact]
    public void A_new_tween_replaces_the_one_that_moves_the_same()
    {
        var up = Tween.Move(_thing, Vector3.Up, 1).Then(() => _told.Add("up"));
        var turn = Tween.Turn(_thing, Vector3.Up, 90, 1);
        _engine.Update(10);
        Tween.MoveLocal(_thing, Vector3.Right, 0);
        _engine.Update(2);
        Assert.False(up.IsRunning);
        Assert.True(turn.IsRunning);
        Assert.Empty(_told);
        Assert.Equal(Vector3.Right, _thing.Position);
    }

    [Fact]
    public void Whole_turns_are_really_turned()
    {
        Tween.Turn(_thing, Vector3.Up, 720, 1).With(Ease.Linear);
        _engine.Update(1 + 15);
        Assert.Equal(180, _thing.Angles.Y, 0.1f);
        _engine.Update(45);
        Assert.True(Quaternion.Angle(Quaternion.Identity, _thing.Rotation) < 0.1f);
    }

    [Fact]
    public void Sequences_run_their_parts_in_order_and_again()
    {
        var x = 0f;
        Tween
            .InTurn(
                Tween.Call(() => _told.Add("begin")),
                Tween.Value(() => x, 10, 0.1f, value => x = value),
                Tween.Pause(0.1f),
                Tween.Call(() => _told.Add("end"))
            )
            .Repeat(2)
            .Then(() => _told.Add("done"));
        _engine.Update(9);
        Assert.Equal(10, x);
        _engine.Update(6);
        Assert.True(x < 10);
        _engine.Update(10);
        Assert.Equal(10, x);
        Assert.Equal(["begin", "end", "begin", "end", "done"], _told);
    }

    [Fact]
    public void There_and_back_returns_to_the_start()
    {
        Tween.InTurn(Tween.Move(_thing, Vector3.Right, 0.1f), Tween.Move(_thing, Vector3.Up, 0.1f)).Repeat(2, thereAndBack: true);
        _engine.Update(1 + 12);
        Assert.Equal(Vector3.Up, _thing.Position);
        _engine.Update(12);
        Assert.Equal(Vector3.Zero, _thing.Position);
    }

    [Fact]
    public void Stopping_leaves_the_value_and_finishing_jumps()
    {
        var stopped = Tween.Move(_thing, Vector3.Right, 1).Then(() => _told.Add("arrived"));
        _engine.Update(10);
        var place = _thing.Position;
        stopped.Stop();
        _engine.Update(100);
        Assert.Equal(place, _thing.Position);
        Tween.Move(_thing, Vector3.Right, 1).Then(() => _told.Add("finished")).Finish();
        Assert.Equal(Vector3.Right, _thing.Position);
        Assert.Equal(["finished"], _told);
    }

    [Fact]
    public void A_tween_ends_with_its_target()
    {
        var tween = Tween.Move(_thing, Vector3.Right, 1);
        _engine.Update();
        _thing.SceneObject.Destroy();
        _engine.Update(2);
        Assert.False(tween.IsRunning);
        Assert.Empty(_engine.Lines);
    }
}
