namespace Engine.Tests;

public sealed class TransformTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly Transform _parent = new SceneObject("parent").Transform;

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Children_follow_and_stay_in_place_when_they_change_parents()
    {
        var child = new SceneObject("child", _parent).Transform;
        child.LocalPosition = new(0, 0, 2);
        _parent.Angles = new(0, 90, 0);
        _parent.Position = new(10, 0, 0);
        Near(new(12, 0, 0), child.Position);

        _parent.LocalScale = new(2);
        Near(new(14, 0, 0), child.Position);
        Near(child.Position, _parent.ToWorld(child.LocalPosition));
        Near(child.LocalPosition, _parent.ToLocal(child.Position));

        child.AttachTo(null);
        Near(new(14, 0, 0), child.Position);
        Near(new(2), child.LocalScale);
        child.AttachTo(_parent);
        Near(new(0, 0, 2), child.LocalPosition);
        Near(Vector3.One, child.LocalScale);
        Assert.Throws<InvalidOperationException>(() => _parent.AttachTo(child));
    }

    [Fact]
    public void The_version_grows_with_every_change_in_the_world()
    {
        var child = new SceneObject("child", _parent).Transform;
        var versions = new List<int> { child.Version };
        foreach (var x in (float[])[1, 1, 2])
        {
            _parent.Position = new(x, 0, 0);
            versions.Add(child.Version);
        }
        Assert.Equal([0, 1, 1, 2], versions.Select(version => version - versions[0]));
    }

    [Fact]
    public void Walking_over_children_survives_changes()
    {
        for (var i = 0; i < 5; i++)
            new SceneObject($"{i}", _parent);
        var met = new List<string>();
        foreach (var child in _parent.Children)
        {
            met.Add(child.SceneObject.Name);
            child.SceneObject.Destroy();
            new SceneObject("new", _parent);
        }
        Assert.Equal(["0", "1", "2", "3", "4"], met);
        Assert.Equal(5, _parent.ChildCount);

        _parent.Child(0).SceneObject.Name = "first";
        _parent.Child(0).SiblingIndex = 100;
        Assert.Equal("first", _parent.Child(4).SceneObject.Name);
        Assert.Equal("parent/first", _parent.FindChild("first")?.Path);
    }

    [Fact]
    public void A_follower_arrives_in_the_same_update()
    {
        var hand = new SceneObject("hand", _parent).Transform;
        var sword = new SceneObject("sword").Add(new FollowTransform { Target = hand, Offset = Place.At(Vector3.Up) });
        Tween.Move(_parent, new(5, 0, 0), 0);
        _engine.Update();
        Near(new(5, 1, 0), sword.Transform.Position);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} is not {expected}");
}
