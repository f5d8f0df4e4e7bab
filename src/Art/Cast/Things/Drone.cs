namespace Art.Cast;

/// A drone named Biscuit: one big eye between two rotors.
public sealed class Drone : Costume
{
    public Paint Shell { get; init; } = 0xB7E52B;
    public Paint Dark { get; init; } = 0x232745;
    public Paint Light { get; init; } = 0xF5F3EE;
    public Paint Screen { get; init; } = Paint.Light(0x6FF3FF, 0.95f);

    public override bool HasBody => false;

    protected override Wardrobe Cut()
    {
        var drone = Wardrobe.ForThing();
        var origin = Joints.Standard[Bone.Hips];
        var shell = new Pattern(Shell)
            .Add(spot => Vector3.Distance(spot.At, origin + new Vector3(0, 0, 0.11f)) - 0.070f, Dark)
            .Add(spot => Vector3.Distance(spot.At, origin + new Vector3(0, 0, 0.11f)) - 0.042f, Screen);
        drone.Add(
            Lathe.Turn(
                origin,
                Vector3.UnitY,
                [(0, -0.072f), (0.05f, -0.062f), (0.088f, -0.034f), (0.100f, 0), (0.088f, 0.036f), (0.05f, 0.064f), (0, 0.074f)],
                Bone.Hips,
                24
            ),
            shell,
            Finish.Enamel
        );
        foreach (var side in new[] { -1, 1 })
        {
            drone.Add(
                Lathe.Turn(
                    origin + new Vector3(side * 0.155f, 0.030f, 0),
                    new Vector3(side * 0.25f, 1, 0),
                    Lathe.Tyre(0.062f, 0.014f, 0.011f),
                    Bone.Hips,
                    24
                ),
                Light,
                Finish.Enamel
            );
            drone.Add(
                Lathe.Turn(
                    origin + new Vector3(side * 0.155f, 0.030f, 0),
                    new Vector3(side * 0.25f, 1, 0),
                    [(0, -0.004f), (0.056f, -0.004f), (0.056f, 0.002f), (0, 0.004f)],
                    Bone.Hips,
                    24
                ),
                Screen,
                Finish.Enamel
            );
        }

        return drone;
    }
}
