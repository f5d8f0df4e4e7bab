namespace Engine.Audio;

/// How loud a sound from one place is in each ear.
internal readonly record struct Hearing(float Left, float Right)
{
    /// The share of the volume that the ear turned away from the sound loses.
    private const float HeadShadow = 0.8f;

    /// A sound nearer than this, in metres, is equally loud in both ears, because it may pass through the head.
    private const float HeadRoom = 1;

    public static Hearing Everywhere => new(1, 1);

    public static Hearing Of(Vector3 source, Transform ears, Interval distance, float spread)
    {
        var way = source - ears.Position;
        var length = way.Length();
        var gain = GainAt(length, distance);
        if (gain <= 0)
            return default;

        var side = Vector3.Dot(ears.Right, way) / Math.Max(length, HeadRoom) * (1 - spread / 180).Clamped01;
        return new(gain * (1 - HeadShadow * Math.Max(side, 0)), gain * (1 - HeadShadow * Math.Max(-side, 0)));
    }

    public static Hearing Blend(Hearing from, Hearing to, float share) =>
        new(float.Lerp(from.Left, to.Left, share), float.Lerp(from.Right, to.Right, share));

    /// The volume halves with each doubling of the distance. It is lowered a little, so that it reaches 0 at the greatest distance.
    private static float GainAt(float length, Interval distance)
    {
        if (length <= distance.Min)
            return 1;
        if (length >= distance.Max)
            return 0;
        var near = Math.Max(distance.Min, distance.Max * 0.02f);
        var rest = near / distance.Max;
        return (Math.Min(near / length, 1) - rest) / (1 - rest);
    }
}
