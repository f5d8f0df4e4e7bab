namespace Art.City;

/// Colours that several builders share.
public static class Palette
{
    public static readonly Paint Asphalt = Paint.Hex("80838A", Kind.Asphalt);
    public static readonly Paint Pavement = Paint.Hex("CBC3B4", Kind.Pavement);
    public static readonly Paint Kerb = Paint.Hex("D8D2C4").Laid(Pattern.Ashlar);
    public static readonly Paint Mark = Paint.Hex("EDE8DA", Kind.Mark);
    public static readonly Paint Grass = Paint.Hex("7FA650", Kind.Grass);
    public static readonly Paint Iron = Paint.Hex("2E3A42");
    public static readonly Paint Steel = Paint.Hex("9AA7AE", Kind.Metal);
    public static readonly Paint Wood = Paint.Hex("A9744C").Laid(Pattern.Grain);
    public static readonly Paint DarkWood = Paint.Hex("5E4034").Laid(Pattern.Grain);
    public static readonly Paint Cream = Paint.Hex("EFE6D3");
    public static readonly Paint Coral = Paint.Hex("E8604C");
    public static readonly Paint Teal = Paint.Hex("1F8A8C");
    public static readonly Paint Amber = Paint.Hex("F2A93B");

    /// Water in a trough or cup. Unlike the sea it is removed with its container when that hides the hero.
    public static readonly Paint Water = Paint.Hex("4FB3D9", Kind.CarGlass);
    public static readonly Paint Slate = Paint.Hex("5B6478");
}
