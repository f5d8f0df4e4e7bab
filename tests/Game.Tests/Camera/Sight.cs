namespace Korrin.Tests.Camera;

/// Counts the successive pictures in which the hero is hidden, and how often the camera is below a floor.
internal sealed class Sight
{
    /// Metres. Slimmer things are thinned out in the picture.
    private const float Slim = 1.7f;
    private static readonly Layers Walls = Layers.Of("stage", "Environment");
    private int _hiddenNow;

    public int LongestHidden { get; private set; }
    public int UnderFloor { get; private set; }

    public void Look(Vector3 eye, Vector3 hero)
    {
        _hiddenNow = IsHidden(eye, hero) ? _hiddenNow + 1 : 0;
        LongestHidden = Math.Max(LongestHidden, _hiddenNow);
        var level = eye with { Y = hero.Y };
        if (eye.Y < hero.Y && Physics.Cast(new(level, Vector3.Down), hero.Y - eye.Y, Walls, out var floor) && floor.Normal.Y > 0.9f)
            UnderFloor++;
    }

    /// Walls are drawn from one side only, so a house around the eye hides nothing.
    private static bool IsHidden(Vector3 eye, Vector3 hero)
    {
        var length = Vector3.Distance(eye, hero);
        if (!Physics.Cast(new(eye, hero - eye), length, Walls, out var front))
            return false;
        return Physics.Cast(new(hero, eye - hero), length, Walls, out var back) && length - front.Distance - back.Distance > Slim;
    }
}
