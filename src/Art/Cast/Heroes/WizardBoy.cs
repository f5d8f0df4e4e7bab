namespace Art.Cast;

/// Small, in green. The hat is too large: it is that of his older self.
public sealed class WizardBoy : Wizard
{
    public WizardBoy()
    {
        Manner = "Teo";
        Build = Young with { Height = 1.56f, Head = 1.28f, Legs = 0.92f, Youth = 1 };
        Cloth = 0x3F8A4B;
        Dark = 0x1F4A33;
        Thread = 0xE9F7B5;
        Skin = 0x8A5638;
        Hair = 0x1E1715;
        Face = new()
        {
            EyeSize = 1.4f,
            Iris = 0x5A3A22,
            Brow = 0x1A1210,
            Frown = -4,
            Smile = 0.005f,
            Lips = 0x6E3A30,
        };
        Stars = Stencil.Constellation(
            0.004f,
            (0.17f, 1.38f, 0.016f),
            (0.09f, 1.28f, 0.026f),
            (0.15f, 1.14f, 0.016f),
            (0.08f, 0.98f, 0.018f),
            (0.17f, 0.84f, 0.030f),
            (0.11f, 0.68f, 0.018f)
        );
        HatHeight = 0.8f;
        HatLean = -0.4f;
    }

    private protected override void AddHair(Wardrobe wearer)
    {
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.812f, 1.685f, 1.720f), Hair, 0.022f);
        HeadKit.AddEars(wearer, Skin);
    }
}
