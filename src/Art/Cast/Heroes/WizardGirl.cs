namespace Art.Cast;

/// Dressed in raspberry, with two orange plaits.
public sealed class WizardGirl : Wizard
{
    public WizardGirl()
    {
        Manner = "Broom Saffi";
        Build = Young with
        {
            Height = 1.68f,
            Jaw = 0.84f,
            Bust = 0.35f,
            Hips = 0.94f,
            Shoulders = 0.77f,
            Ribs = 0.80f,
            Waist = 0.80f,
            Features = 0.7f,
            Youth = 0.7f,
        };
        Cloth = 0xC2426E;
        Dark = 0x6B1F47;
        Thread = 0xFFE3C9;
        Skin = 0xEEB087;
        Hair = 0xE07A2E;
        Face = new()
        {
            EyeSize = 1.35f,
            Iris = 0x2E7F7A,
            Brow = 0xA8541C,
            Frown = 4,
            Smile = 0.003f,
            FullLips = 0.9f,
            Lashes = 1,
            BrowWeight = 0.7f,
            Lips = 0xC4605C,
        };
        Stars = Stencil.Constellation(
            0.004f,
            (-0.15f, 1.36f, 0.026f),
            (-0.09f, 1.24f, 0.014f),
            (-0.17f, 1.12f, 0.018f),
            (-0.09f, 0.96f, 0.030f),
            (-0.16f, 0.80f, 0.016f),
            (-0.10f, 0.66f, 0.022f)
        );
    }

    private protected override void AddHair(Wardrobe wearer)
    {
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.818f, 1.680f, 1.730f), Hair, 0.016f);
        HeadKit.AddLocks(
            wearer,
            Hair,
            0.024f,
            0.012f,
            [new(0.020f, 1.830f, 0.092f), new(0.044f, 1.805f, 0.106f), new(0.070f, 1.765f, 0.082f), new(0.078f, 1.725f, 0.060f)],
            [new(0.002f, 1.830f, 0.096f), new(-0.030f, 1.810f, 0.110f), new(-0.060f, 1.770f, 0.092f), new(-0.076f, 1.725f, 0.062f)]
        );
        foreach (var side in new[] { Side.Right, Side.Left })
            Strand.Hang(
                wearer,
                Bone.Head,
                [
                    new Vector3(0.076f, 1.755f, 0.018f).On(side),
                    new Vector3(0.098f, 1.690f, 0.030f).On(side),
                    new Vector3(0.110f, 1.560f, 0.050f).On(side),
                    new Vector3(0.108f, 1.420f, 0.070f).On(side),
                ],
                place => Plait(place, 0.026f),
                Hair,
                new Finish(0.25f),
                links: 6,
                stiffness: 0.06f,
                radius: 0.02f
            );
    }
}
