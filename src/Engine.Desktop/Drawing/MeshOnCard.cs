namespace Engine.Desktop.Drawing;

/// A mesh on the graphics card, updated when the mesh changes.
internal sealed unsafe class MeshOnCard : IDisposable
{
    public const uint ItemSlot = 7;

    private readonly uint _vertices = Gl.New(Gl.GenBuffers);
    private readonly uint _triangles = Gl.New(Gl.GenBuffers);
    private readonly uint _array = Gl.New(Gl.GenVertexArrays);
    private int _version = -1;
    private (int First, int Count)[] _parts = [];

    [ThreadStatic]
    private static CardVertex[]? _packed;

    /// The last picture that used the mesh. It is deleted after a long time without use.
    public int LastFrame;

    public MeshOnCard()
    {
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, _vertices);
        Gl.BindBuffer(GlName.ElementBuffer, _triangles);
        CardVertex.Describe();
        Gl.EnableVertexAttribArray(ItemSlot);
        Gl.VertexAttribDivisor(ItemSlot, 1);
        Gl.SettleArray(ItemSlot);
    }

    public int TrianglesIn(int part) => _parts[part].Count / 3;

    public void Refresh(MeshShape mesh)
    {
        if (_version != mesh.Version)
            Take(mesh);
        mesh.Keep();
    }

    private void Take(MeshShape mesh)
    {
        _version = mesh.Version;
        Pack(mesh);
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, _vertices);
        fixed (CardVertex* first = _packed)
            Gl.BufferData(GlName.ArrayBuffer, mesh.Vertices.Length * CardVertex.Size, first, GlName.StaticDraw);

        _parts = new (int, int)[mesh.PartCount];
        var total = 0;
        for (var i = 0; i < _parts.Length; i++)
        {
            _parts[i] = (total, mesh.Triangles(i).Length);
            total += _parts[i].Count;
        }
        Gl.BufferData(GlName.ElementBuffer, total * sizeof(int), null, GlName.StaticDraw);
        for (var i = 0; i < _parts.Length; i++)
            fixed (int* first = mesh.Triangles(i))
                Gl.BufferSubData(GlName.ElementBuffer, _parts[i].First * sizeof(int), _parts[i].Count * sizeof(int), first);
    }

    /// `first` is the index in the buffer `items` where the drawn items' numbers begin.
    public void Draw(int part, uint items, int first, int count)
    {
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, items);
        Gl.VertexAttribPointer(ItemSlot, 1, GlName.Float, 0, sizeof(float), first * sizeof(float));
        Gl.DrawElementsInstancedBaseVertex(
            GlName.Triangles,
            _parts[part].Count,
            GlName.UnsignedInt,
            _parts[part].First * sizeof(int),
            count,
            0
        );
    }

    private static void Pack(MeshShape mesh)
    {
        var vertices = mesh.Vertices;
        var skin = mesh.Skin;
        var shades = mesh.Shades;
        if (_packed is null || _packed.Length < vertices.Length)
            _packed = new CardVertex[Math.Max(vertices.Length, (_packed?.Length ?? 0) * 2)];
        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var from = ref vertices[i];
            var color = from.Color == default ? Color.White : from.Color;
            _packed[i] = new()
            {
                Position = from.Position,
                Normal = from.Normal == default ? 0 : SceneryVertex.PackNormal(from.Normal),
                Uv = from.Uv,
                R = (Half)color.R,
                G = (Half)color.G,
                B = (Half)color.B,
                A = (Half)color.A,
                Shade = shades.IsEmpty ? CornerShade.Usual : shades[i],
                Bones = skin.IsEmpty ? 0 : (uint)(skin[i].BoneA | skin[i].BoneB << 8 | skin[i].BoneC << 16 | skin[i].BoneD << 24),
                Shares = skin.IsEmpty ? 255 : (uint)(skin[i].ShareA | skin[i].ShareB << 8 | skin[i].ShareC << 16 | skin[i].ShareD << 24),
            };
        }
    }

    public void Dispose()
    {
        Gl.Delete(Gl.DeleteBuffers, _vertices);
        Gl.Delete(Gl.DeleteBuffers, _triangles);
        Gl.Delete(Gl.DeleteVertexArrays, _array);
    }
}
