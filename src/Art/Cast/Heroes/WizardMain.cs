namespace Art.Cast;

/// Dressed in blue, with a lock of hair in his face and the hat over one ear.
public sealed class WizardMain : Wizard
{
    public WizardMain()
    {
        Manner = "Broom Almo";
        Build = Young with { Height = 1.76f };
        Cloth = 0x2B4FA8;
        Dark = 0x1B2C63;
        Thread = 0xFFD873;
        Skin = 0xDC9D74;
        Hair = 0x5A2F22;
        Face = new()
        {
            EyeSize = 1.18f,
            Iris = 0x3C7A5A,
            Brow = 0x4A261C,
            Frown = 2,
            Smile = 0.003f,
        };
        Stars = Stencil.Constellation(
            0.004f,
            (-0.16f, 1.40f, 0.020f),
            (-0.07f, 1.34f, 0.014f),
            (-0.10f, 1.20f, 0.026f),
            (-0.17f, 1.08f, 0.016f),
            (-0.11f, 0.90f, 0.022f),
            (-0.20f, 0.76f, 0.030f),
            (-0.12f, 0.62f, 0.018f)
        );
        HatLean = 0.5f;
    }

    private protected override void AddHair(Wardrobe wearer)
    {
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.815f, 1.690f, 1.725f), Hair);
        HeadKit.AddLocks(
            wearer,
            Hair,
            0.022f,
            0.011f,
            [new(0.030f, 1.826f, 0.092f), new(0.048f, 1.808f, 0.104f), new(0.062f, 1.782f, 0.092f)],
            [new(0.010f, 1.828f, 0.098f), new(0.008f, 1.810f, 0.113f), new(0.018f, 1.788f, 0.113f)],
            [new(-0.028f, 1.826f, 0.094f), new(-0.044f, 1.806f, 0.106f), new(-0.058f, 1.778f, 0.094f)],
            [new(0.070f, 1.79f, 0.02f), new(0.084f, 1.755f, 0.024f), new(0.084f, 1.715f, 0.026f)],
            [new(-0.070f, 1.79f, 0.02f), new(-0.084f, 1.755f, 0.024f), new(-0.084f, 1.715f, 0.026f)]
        );
    }
}
