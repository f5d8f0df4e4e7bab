namespace Korrin.World;

/// Food flies to a pet, gets smaller on the way and disappears, and the pet eats.
internal static class PetMeal
{
    private const float ShortestFlight = 0.01f;
    private const string Eats = "Care";

    /// Duration in seconds, and height above the straight line in metres, of food thrown by hand.
    private const float Flight = 0.6f;
    private const float Rise = 0.7f;

    /// The task ends when the pet has swallowed.
    public static async Task Throw(SceneObject bite, Vector3 from, Transform pet, CancellationToken token = default)
    {
        bite.Transform.Position = from;
        await Fly(bite, pet, Flight, null, Rise, token);
        await Wait.Seconds(pet.IsAlive ? Chew(pet) : 0).With(token);
    }

    /// The curve gives the share of the way for each share of the time.
    public static async Task Fly(
        SceneObject bite,
        Transform mouth,
        float seconds,
        Curve? way = null,
        float rise = 0,
        CancellationToken token = default
    )
    {
        var start = bite.Transform.Position;
        var size = bite.Transform.LocalScale;
        seconds = MathF.Max(seconds, ShortestFlight);
        try
        {
            for (var time = 0f; time < seconds && bite.IsAlive && mouth.IsAlive; )
            {
                time += Clock.Delta;
                var share = (time / seconds).Clamped01;
                share = way?.At(share) ?? share;
                bite.Transform.Position = Vector3.Blend(start, mouth.Position, share) + Vector3.Up * (4 * rise * share * (1 - share));
                bite.Transform.LocalScale = size * (1 - share);
                await Wait.Frame.With(token);
            }
        }
        finally
        {
            bite.Destroy();
        }
    }

    /// Plays the eating animation, and returns its length in seconds.
    public static float Chew(Transform pet) =>
        pet.Find<Animator>(In.AllChildren) is { } animator && animator.Has(Eats) ? animator.Fire(Eats) : 0;
}
