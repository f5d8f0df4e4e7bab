namespace Engine.Desktop.Drawing;

/// The card's copy of a picture, renewed when the picture has changed.
internal sealed unsafe class PictureOnCard(Texture picture)
{
    private uint _id;
    private int _version = -1;

    public uint Refreshed()
    {
        if (_version == picture.Version) return _id;
        _version = picture.Version;
        if (_id != 0) Gl.Delete(Gl.DeleteTextures, _id);
        fixed (byte* pixels = picture.Pixels) _id = Textures.Load(pixels, picture.Width, picture.Height, GlName.Rgba8);
        if (picture.HasSmallerSizes) Gl.GenerateMipmap(GlName.Texture2D);
        Textures.Filter(picture.HasSmallerSizes ? GlName.LinearMipmaps : GlName.Linear, GlName.Linear, picture.Repeats ? GlName.Repeat : GlName.Clamp);
        return _id;
    }
}
