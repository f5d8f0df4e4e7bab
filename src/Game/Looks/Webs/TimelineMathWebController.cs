/*
 * Draws a strand between two points that the caller supplies, and keeps no time of its own. Init
 * must set the data and the state before UpdateProgress draws with them; AnchorAt turns a name
 * into a position for the caller. The overrides for shooting and removal are empty, so calls to
 * them change nothing.
 */
using Newtonsoft.Json;

namespace Korrin.Visuals;

/// A strand of a cutscene, whose state the track sets in every frame.
public sealed class TimelineMathWebController : AbstractMathWeb
{
    public IReadOnlyList<PositionLink> Anchors { get; init; } = [];

    [JsonIgnore]
    public override IMathWebData? Data { get; set; }

    public void Init(IMathWebData data, WebState state)
    {
        Data = data;
        State = state;
    }

    /// The anchor whose object has this name.
    public Vector3? AnchorAt(string name)
    {
        foreach (var anchor in Anchors)
            if (anchor.SceneObject.Name == name)
                return anchor.Position;
        return null;
    }

    public void UpdateProgress(float stateDuration, float progress, Vector3 from, Vector3 to)
    {
        if (IsRenderBlocked)
        {
            Hide();
            return;
        }
        var finish = BeforeCone(from, to);
        // In the Spawn state the tip travels: at progress 0.25 it is a quarter of the way to
        // finish.
        Draw(progress, stateDuration, from, State == WebState.Spawn ? Vector3.Lerp(from, finish, Math.Clamp(progress, 0, 1)) : finish);
    }

    public override void Shoot(Transform? from, Transform? to) { }

    public override void Shoot(Transform? from, Vector3 to) { }

    public override void SetTargetConstraint(Transform? targetTransform) { }

    public override void Despawn(bool detachStart, bool detachFinish) { }

    public override void Destroy(float duration) { }

    public override void Destroy() { }
}
