namespace Engine.Desktop.Drawing;

/// What shaders read of shadows and of the dark under feet: two maps, and how places of the world come onto them.
internal readonly record struct ShadeMaps(uint Near, Matrix4x4 ToNear, uint Feet, Matrix4x4 ToFeet)
{
    public ShadeMaps(NearShadow near, FootMap feet)
        : this(near.Map, near.ToMap, feet.Map, feet.ToMap) { }
}
