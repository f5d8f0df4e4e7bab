namespace Engine.Tests;

public sealed class SightLineTests
{
    private static readonly Bounds Stall = new(new(-3, 0, -0.1f), new(3, 5.6f, 1.9f));
    private static readonly Bounds Stairs = new(new(-2.1f, -0.1f, -3.75f), new(2.1f, 4.4f, 3.75f));
    private static readonly Bounds Car = new(new(-1, 0, -2), new(1, 1.6f, 2));
    private static readonly Bounds Fir = new(new(-2.4f, -0.2f, -2.4f), new(2.4f, 10.5f, 2.4f));
    private static readonly Bounds Signal = new(new(-0.2f, 0, -0.2f), new(5.2f, 7, 0.2f));

    [Theory]
    [InlineData(0, -2, 0, 3, true)] // through it
    [InlineData(0, 7, 0, 2.2f, false)] // behind the hero
    [InlineData(4, 2.2f, -0.5f, 2.2f, false)] // along the counter
    [InlineData(4.2f, 0.5f, 0, 2.4f, false)] // the same from the end, a little behind
    [InlineData(-2.2f, 1.4f, 0.8f, 2.6f, true)] // from among the wares
    public void A_stall_goes_only_when_the_way_leads_through_it(float eyeX, float eyeZ, float heroX, float heroZ, bool goes) =>
        Assert.Equal(goes, Goes(new(eyeX, 1.8f, eyeZ), new(heroX, 1, heroZ), Stall, ThingShape.Low));

    [Theory]
    [InlineData(1, 3, -2, -3, 1, -2, true)] // the lens is in them
    [InlineData(1.5f, 3.4f, 0, -2.6f, 1, 0, true)] // their edge hides the hero
    [InlineData(0, 4, 5, 0, 3.2f, 0, false)] // he walks up
    [InlineData(0, 5.5f, -3, 0, 2, 2, false)] // and down
    [InlineData(0, 3.4f, 0, 0, 1, 4.5f, false)] // and has just left them
    public void Stairs_go_only_when_they_hide_the_hero(float x, float y, float z, float heroX, float heroY, float heroZ, bool goes) =>
        Assert.Equal(goes, Goes(new(x, y, z), new(heroX, heroY, heroZ), Stairs, ThingShape.Stairs));

    [Theory]
    [InlineData(-3, true)]
    [InlineData(2.3f, false)]
    public void A_car_goes_before_the_hero_and_stays_behind_him(float heroZ, bool goes) =>
        Assert.Equal(goes, Goes(new(0, 1.8f, heroZ + 4.4f), new(0, 1, heroZ), Car, ThingShape.Low));

    [Theory]
    [InlineData(0, 4.4f, 0, -0.5f, true)] // he stands close behind its post
    [InlineData(0.8f, 0, 0.8f, -4.4f, true)] // the post is at the lens
    [InlineData(0, 5, 0, 0.6f, false)] // he stands before it
    [InlineData(2.5f, 2, 2.5f, -2.4f, false)] // under its arm
    public void A_signal_goes_for_its_post(float eyeX, float eyeZ, float heroX, float heroZ, bool goes) =>
        Assert.Equal(goes, Goes(new(eyeX, 1.2f, eyeZ), new(heroX, 1, heroZ), Signal, ThingShape.Tall));

    [Theory]
    [InlineData(1.8f, 2, -2.6f, true)] // the lens is in its lowest branches
    [InlineData(5, 2, -2.6f, false)] // it stands beside the way
    [InlineData(0, 6.4f, 2.8f, false)] // he stands before it
    public void A_fir_goes_also_for_its_lowest_branches(float x, float eyeZ, float heroZ, bool goes) =>
        Assert.Equal(goes, Goes(new(x, 2.2f, eyeZ), new(x, 1, heroZ), Fir, ThingShape.Tall));

    [Theory]
    [InlineData(0.8f, 8.4f, 0.4f, false)] // he stands on its cone
    [InlineData(0, 1, -3, true)] // and behind it
    public void A_water_tank_stays_under_the_hero(float x, float y, float z, bool goes)
    {
        Bounds tank = new(new(-2.1f, 0, -2.1f), new(2.1f, 8.3f, 2.1f));
        Assert.Equal(goes, Goes(new(x, y - 1, z + 5), new(x, y, z), tank, ThingShape.Low));
    }

    [Theory]
    [InlineData(10, 5.7f, 0.8f, 4, -1, true)] // he is behind one end of a curtain
    [InlineData(10, 5.7f, 0.8f, 4, 0.35f, false)] // he leans on it
    [InlineData(10, 5.7f, 0.8f, 6, -1, false)] // the way leads past it
    [InlineData(9, 0.7f, 4.3f, 0, -1.5f, false)] // he stands on a stage, and the lens is over it
    public void A_slab_goes_only_when_the_way_leads_through_it(float width, float height, float depth, float x, float z, bool goes)
    {
        Bounds box = new(new(-width / 2, 0, -depth / 2), new(width / 2, height, depth / 2));
        var slab = new SeenBody(box.Center, depth / 2, height, false) { Stiff = (box, Matrix4x4.Identity) };
        Assert.Equal(goes, new SightLine(new(x, 2.3f, z + 4.4f), new(x, 1.5f, z, 1)).IsBlockedBy(slab));
    }

    [Theory]
    [InlineData(2.5f, 0.14f, -0.45f, true)] // he is close behind one edge of a board
    [InlineData(2.5f, 0.14f, 0.45f, false)] // and before it
    [InlineData(6, 6, -1.2f, false)] // he stands on a heap, beyond its middle
    public void A_broad_thing_goes_before_the_hero_and_stays_under_him(float width, float depth, float z, bool goes)
    {
        Bounds box = new(new(-width / 2, 0, -depth / 2), new(width / 2, 2.2f, depth / 2));
        var thing = new SeenBody(box.Center, depth / 2, 2.2f, false) { Stiff = (box, Matrix4x4.Identity) };
        var height = depth > 1 ? 2.5f : 1;
        Assert.Equal(goes, new SightLine(new(1, height + 1, z + 4.4f), new(1, height, z, 1)).IsBlockedBy(thing));
    }

    private static bool Goes(Vector3 eye, Vector3 hero, Bounds box, ThingShape shape)
    {
        // The copy is in the form for the graphics card: the sine and cosine of the heading are the last numbers of place and tint.
        var copy = new SceneryCopy(new Vector4(0, 0, 0, 0), new Vector4(1, 1, 1, 1));
        return new SightLine(eye, new(hero, 1)).Mark(copy, box, shape).Tint.X == copy.Tint.X + 2;
    }
}
