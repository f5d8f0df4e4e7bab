namespace Art.Cast;

/// Dressed in old gold, broad in the middle.
public sealed class WizardCompanion : Wizard
{
    public WizardCompanion()
    {
        Manner = "Broom Bask";
        Build = Young with
        {
            Height = 1.80f,
            Shoulders = 1.02f,
            Ribs = 1.08f,
            Waist = 1.22f,
            Hips = 1.08f,
            ArmGirth = 1.0f,
            LegGirth = 1.0f,
            Belly = 0.5f,
            Jaw = 1.04f,
            Youth = 0.3f,
            Nose = 1.6f,
        };
        Cloth = 0xE39A2B;
        Dark = 0x7E3F1C;
        Thread = 0xFFF6DA;
        Skin = 0xD2906A;
        Hair = 0xEDE6DA;
        Face = new()
        {
            EyeSize = 1.1f,
            Iris = 0x6B4A8A,
            Brow = 0xCFC4B2,
            Frown = -2,
            Smile = 0.004f,
            BrowWeight = 1.3f,
            Age = 0.9f,
            Blush = 0.6f,
            Lips = 0xA8584A,
        };
        Stars = Stencil.Constellation(
            0.004f,
            (0.18f, 1.42f, 0.018f),
            (0.10f, 1.32f, 0.026f),
            (0.16f, 1.18f, 0.014f),
            (0.09f, 0.94f, 0.028f),
            (0.20f, 0.82f, 0.018f),
            (0.13f, 0.66f, 0.022f)
        );
        HatHeight = 1.15f;
        HatLean = 0.2f;
    }

    private protected override void AddHair(Wardrobe wearer)
    {
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.815f, 1.660f, 1.720f), Hair, 0.018f);
        HeadKit.AddEars(wearer, Skin);
    }
}
