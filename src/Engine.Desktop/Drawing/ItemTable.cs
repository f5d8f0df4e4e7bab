namespace Engine.Desktop.Drawing;

/// All meshes of a picture, grouped by what can be drawn with one call. The values that differ between them are in one table on the card.
internal sealed unsafe class ItemTable(TextureStore textures)
{
    private const int RowsPerItem = 8;
    private const int RowsPerBone = 3;
    private const int PicturesUnused = 600; // pictures after which an unused mesh is deleted from the card
    private const int Round = 1 << 16; // bytes in which the table grows

    /// The share of the pixels that is drawn of a thing that the player must see while it hides the hero. Both stay visible.
    private const float Thin = 0.5f;

    private readonly Dictionary<Mesh, MeshOnCard> _meshes = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<GroupKey, Group> _groups = [];
    private readonly List<Group> _used = [];
    private readonly List<(float Distance, Group Group, int Item)> _blended = [];
    private readonly List<(Group Group, int Item)> _marked = [];
    private readonly SeenBodies _bodies = new();
    private readonly uint _buffer = Gl.New(Gl.GenBuffers);
    private readonly uint _table = Gl.New(Gl.GenTextures);
    private readonly uint _numbers = Gl.New(Gl.GenBuffers);
    private Vector4[] _rows = new Vector4[4096];
    private float[] _visible = new float[1024];
    private DrawItem[] _items = [];
    private int _frame;
    private int _cut;

    private readonly record struct GroupKey(
        MeshOnCard Mesh,
        int Part,
        ItemLook Look,
        uint Texture,
        bool HasSkin,
        bool IsBlended,
        bool IsTwoSided
    );

    private sealed class Group(GroupKey key)
    {
        public readonly GroupKey Key = key;
        public readonly List<int> Items = [];
        public int First;
        public int Count;
    }

    public bool IsEmpty => _used.Count == 0;

    public void Prepare(DrawFrame frame)
    {
        foreach (var group in _used)
            group.Items.Clear();
        _used.Clear();
        _marked.Clear();
        if (++_frame % PicturesUnused == 0)
            Forget();

        _cut = frame.Quality.TextureCut;
        var count = frame.Items.Count;
        if (_items.Length < count)
            _items = new DrawItem[count * 2];
        frame.Items.CopyTo(_items);
        _bodies.Begin(_items, frame);
        var needed = count * RowsPerItem + frame.Bones.Count * RowsPerBone;
        if (needed == 0)
            return;
        if (_rows.Length < needed)
            _rows = new Vector4[needed * 2];
        for (var i = 0; i < count; i++)
            Add(i, _items[i], count * RowsPerItem);
        _bodies.Join();
        ThinOut(frame);
        var at = count * RowsPerItem;
        foreach (var bone in frame.Bones)
        {
            WriteRows(at, bone);
            at += RowsPerBone;
        }

        Gl.BindBuffer(GlName.TextureBuffer, _buffer);
        // If the table's size is just above a multiple of 64 kB, Mesa treats it as another kind and compiles every shader that reads it
        // again.
        Gl.BufferData(GlName.TextureBuffer, (needed * sizeof(Vector4) / Round + 1) * Round + Round / 2, null, GlName.StreamDraw);
        fixed (Vector4* first = _rows)
            Gl.BufferSubData(GlName.TextureBuffer, 0, needed * sizeof(Vector4), first);
        Gl.BindTexture(GlName.TextureBuffer, _table);
        Gl.TexBuffer(GlName.TextureBuffer, GlName.Rgba32F, _buffer);
    }

    /// Draws all solid items, whole groups at once.
    public void Draw(DrawPass pass, DrawCount count)
    {
        var total = 0;
        foreach (var group in _used)
        {
            group.First = total;
            group.Count = 0;
            if (group.Key.IsBlended || pass.OnlyFigures && group.Key.Look != ItemLook.Figure)
                continue;
            foreach (var i in group.Items)
                if (IsSeen(i, pass))
                    Show(i, ref total);
            group.Count = total - group.First;
        }
        if (total == 0)
            return;
        Upload(total);
        foreach (var group in _used)
            if (group.Count > 0)
                Draw(group, pass, group.First, group.Count, count);
    }

    /// Draws transparent items, the farthest first.
    public void DrawBlended(DrawPass pass, Vector3 eye, DrawCount count)
    {
        _blended.Clear();
        foreach (var group in _used)
            if (group.Key.IsBlended)
                foreach (var i in group.Items)
                    if (IsSeen(i, pass))
                        _blended.Add((Vector3.DistanceSquared(_items[i].Bounds.Center, eye), group, i));
        if (_blended.Count == 0)
            return;
        _blended.Sort(static (one, other) => other.Distance.CompareTo(one.Distance));
        var total = 0;
        foreach (var (_, _, i) in _blended)
            Show(i, ref total);
        Upload(total);
        for (var i = 0; i < _blended.Count; i++)
        {
            var isGlow = _blended[i].Group.Key.Look is ItemLook.Glow or ItemLook.Rim;
            Gl.BlendFunc(GlName.SourceAlpha, isGlow ? GlName.One : GlName.OneMinusSourceAlpha);
            Draw(_blended[i].Group, pass, i, 1, count);
        }
    }

    /// Whether sparks or steam come from a stiff thing that is left out. Effects of a figure's attack are always visible.
    public bool TakesAlong(in FlatShape shape, in SightLine way) => _bodies.TakesAlong(shape, way);

    /// Draws the items whose highlight is strong enough to be visible, each by itself.
    public void DrawMarks(DrawPass pass, Func<Highlight, float> strength, Action<ShaderProgram, Highlight> tell, DrawCount count)
    {
        foreach (var (group, i) in _marked)
        {
            ref readonly var item = ref _items[i];
            if (strength(item.Highlight!) <= 0.01f || !IsSeen(i, pass))
                continue;
            var total = 0;
            Show(i, ref total);
            Upload(total);
            tell(pass.Use(ItemLook.Solid, group.Key.HasSkin), item.Highlight!);
            Draw(group, pass, 0, 1, count, ItemLook.Solid);
        }
    }

    private void Draw(Group group, DrawPass pass, int first, int number, DrawCount count, ItemLook? look = null)
    {
        var key = group.Key;
        var shader = pass.Use(look ?? key.Look, key.HasSkin);
        shader.SetTexture("Table", 15, _table, GlName.TextureBuffer);
        shader.SetTexture("Paint", 14, key.Texture);
        if (key.IsTwoSided)
            Gl.Disable(GlName.CullFace);
        key.Mesh.Draw(key.Part, _numbers, first, number);
        if (key.IsTwoSided)
            Gl.Enable(GlName.CullFace);
        count.Add(key.Mesh.TrianglesIn(key.Part) * number);
    }

    private bool IsSeen(int number, DrawPass pass)
    {
        ref readonly var item = ref _items[number];
        return (pass.OnlyShadows ? item.CastsShadow : !item.IsOnlyShadow)
            && pass.Sees.Contains(item.Layer)
            && pass.Frustum.Touches(item.Bounds)
            && pass.Way?.IsBlockedBy(_bodies[number]) != true
            && pass.Sight?.Hides(item.Bounds) != true
            && pass.Reach?.Touches(item.Bounds.Center, item.Bounds.Size.Length() / 2) != false;
    }

    private void Show(int item, ref int total)
    {
        if (total == _visible.Length)
            Array.Resize(ref _visible, total * 2);
        _visible[total++] = item;
    }

    private void Upload(int total)
    {
        Gl.BindBuffer(GlName.ArrayBuffer, _numbers);
        fixed (float* first = _visible)
            Gl.BufferData(GlName.ArrayBuffer, total * sizeof(float), first, GlName.StreamDraw);
    }

    private void Add(int number, in DrawItem item, int firstBoneRow)
    {
        if (!_meshes.TryGetValue(item.Mesh, out var mesh))
            _meshes[item.Mesh] = mesh = new();
        mesh.LastFrame = _frame;
        mesh.Refresh(item.Shape);

        var material = item.Material;
        var look = material.Shader switch
        {
            "figure" => ItemLook.Figure,
            "plain" => ItemLook.Unlit,
            "glow" => ItemLook.Glow,
            "rim" => ItemLook.Rim,
            _ => ItemLook.Solid,
        };
        var values = ItemValues.Of(material, item.Overrides);
        var texture =
            values.Texture is { } picture ? textures.Find(picture, _cut)
            : look == ItemLook.Figure ? textures.Matt
            : textures.White;
        var key = new GroupKey(
            mesh,
            item.Part,
            look,
            texture,
            item.BoneCount > 0,
            material.IsTransparent || look is ItemLook.Glow or ItemLook.Rim || values.Opacity < 1,
            material.IsTwoSided
        );
        if (!_groups.TryGetValue(key, out var group))
            _groups[key] = group = new(key);
        if (group.Items.Count == 0)
            _used.Add(group);
        group.Items.Add(number);

        var row = number * RowsPerItem;
        // A figure's bones are in world space already, so the table only holds the body's place.
        WriteRows(row, item.BoneCount > 0 ? Matrix4x4.CreateTranslation(item.Bounds.Center) : item.World);
        _rows[row + 3] = values.Color;
        _rows[row + 4] = new(values.Glow, values.Dissolve);
        _rows[row + 5] = default;
        var edge = 0f;
        if (item.Highlight is { } mark)
        {
            // An item that dissolves before the camera gets no mark, because the whole mark would be visible through its holes.
            if (values is { Dissolve: <= 0, Opacity: >= 1 })
                _marked.Add((group, number));
            _rows[row + 4] += new Vector4(mark.GlowColor.R, mark.GlowColor.G, mark.GlowColor.B, 0) * mark.Glow;
            _rows[row + 5] = mark.Coat;
            edge = mark is { Glow: > 0, GlowWidth: > 0 } ? 2 / mark.GlowWidth : 0;
        }
        _rows[row + 6] = new(values.Gloss, values.Gray, values.Opacity, values.Outline);
        _rows[row + 7] = new(firstBoneRow + item.FirstBone * RowsPerBone, values.Rim, 0, edge);
        _bodies.Add(number, isFigure: look == ItemLook.Figure, isHero: values.Rim > 0.5f);
    }

    /// Thins out things that the player must see while they hide the hero. They are not removed, because an invisible attack cannot be
    /// avoided.
    private void ThinOut(DrawFrame frame)
    {
        foreach (var view in frame.Views)
        {
            var way = new SightLine(view.Eye, view.InSight);
            for (var i = 0; i < frame.Items.Count; i++)
                if (_bodies.Keep(i, way))
                    ThinOut(i);
        }
    }

    /// Also removes the item's mark, which would be visible through its holes.
    private void ThinOut(int item)
    {
        _rows[item * RowsPerItem + 7].Z = Thin;
        _marked.RemoveAll(mark => mark.Item == item);
    }

    /// Writes the columns of the matrix. Each gives one coordinate of a place.
    private void WriteRows(int at, in Matrix4x4 m)
    {
        _rows[at] = new(m.M11, m.M21, m.M31, m.M41);
        _rows[at + 1] = new(m.M12, m.M22, m.M32, m.M42);
        _rows[at + 2] = new(m.M13, m.M23, m.M33, m.M43);
    }

    private void Forget()
    {
        foreach (var (mesh, copy) in _meshes.ToArray())
        {
            if (copy.LastFrame > _frame - PicturesUnused)
                continue;
            copy.Dispose();
            _meshes.Remove(mesh);
        }
        foreach (var key in _groups.Keys.ToArray())
            if (key.Mesh.LastFrame <= _frame - PicturesUnused)
                _groups.Remove(key);
    }
}
