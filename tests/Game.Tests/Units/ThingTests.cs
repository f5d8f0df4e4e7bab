using Korrin.Visuals;
using Skin = Korrin.Units.Animation.Skin;

namespace Korrin.Tests;

/// Things that can be hit like people.
public sealed class ThingTests : EngineTest
{
    [Fact]
    public void A_thing_answers_like_a_body_and_breaks_when_it_dies()
    {
        var root = new SceneObject("Chest");
        var lid = new SceneObject("Lid", root.Transform);
        var cover = lid.Add(new MeshRenderer { Mesh = Mesh.Cube() });
        IUnitAnimator thing = root.Add(new StaticUnitAnimator { MeshRenderer = cover, DisableOnDeath = [lid] });

        thing.Driver.Speed = 0;
        thing.Driver.SetTrigger("Hit");
        Assert.Equal((0, 0, AnimatorCulling.Everything), (thing.TakeHit(2), thing.SetTrigger("Attack", 1), thing.Driver.CullingMode));
        Assert.Same(root.Transform, thing.Bones.GetBone(HumanBone.Chest));
        Assert.Same(lid.Transform, thing.Bones.GetBone("Lid"));

        root.Transform.Rotation = Quaternion.Angles(20, 30, 40);
        thing.HandleAction();
        Assert.Equal(Quaternion.Identity, root.Transform.Rotation);

        thing.Death(true, 0);
        Assert.True(thing.Visuals.Invisible.CurrentValue);
        Assert.False(lid.IsActive);
        thing.Visuals.ApplyVisibility([cover], true);
        Assert.False(thing.Visuals.Invisible.CurrentValue);
    }

    [Fact]
    public void Costumes_without_a_body_make_things()
    {
        MadeAssets.AddTo(Host.Assets);
        var hydrant = Assets.Load<Skin>("Cast/Things/Hydrant").Template!.Copy();
        Assert.NotNull(hydrant.Get<StaticUnitAnimator>());
    }

    [Fact]
    public void A_flight_brings_the_board_and_its_end_takes_it_away()
    {
        MadeAssets.AddTo(Host.Assets);
        var rider = Assets.Load<Skin>("Cast/Heroes/HackerGirl").Template!.Copy();
        rider.IsActive = true;
        var board = rider.Transform.FindNamed("HoverBoard")!.SceneObject;
        Assert.False(board.IsActive);
        rider.Get<IUnitAnimator>().AnimatorEvent("EnableHoverboardTrails");
        Assert.True(board.IsActive);
        rider.Get<IUnitAnimator>().AnimatorEvent("DisableHoverboardTrails");
        Assert.False(board.IsActive);
    }
}
