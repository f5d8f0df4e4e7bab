using System.Globalization;

namespace Korrin.Cheats;

public enum ViewType
{
    Vertices,
    Triangles,
    Batches,
    SetPassCalls,
}

/// The cost of a picture taken at a place. The direction is the camera's, in degrees.
public readonly record struct SceneRenderingPerformanceDataEntry(
    Vector3 Position,
    Vector3 Direction,
    int Vertices,
    int Triangles,
    int Batches,
    int SetPassCalls
);

/// Colours the ground by the cost of the pictures taken there: green is cheap, red is the most expensive. Each direction has a petal whose
/// length is the cost of its picture, and a sign shows the highest cost.
public sealed class SceneRenderingPerformanceVisualizer : SceneComponent
{
    public const int DirectionsCount = 8;
    public const int DirectionAngleStep = 45;

    private const string Data = "UI/Debug/PictureCosts.txt";
    private const int Fields = 10;
    private const float Reach = 160; // metres
    private const float OverGround = 0.7f;
    private const float SignHeight = 4;

    /// Degrees from the middle of a petal to its edge, and the lines that fill it.
    private const float PetalAngle = 13;
    private const int PetalLines = 17;
    private const int Thousand = 1000;

    private readonly List<SceneRenderingPerformanceDataEntry> _dataEntries = new(18);
    private Dictionary<ViewType, int> _maxValues = Enum.GetValues<ViewType>().ToDictionary(type => type, _ => 0);
    private readonly List<PictureCostMark> _marks = [];
    private bool _isDataReady;

    /// Metres between neighbouring places.
    public float CellSize { get; private set; }
    public int CellsCount { get; private set; }
    public ViewType ViewType { get; set; } = ViewType.Triangles;

    /// The camera's height in metres when the pictures were taken.
    public float EyeHeight { get; init; } = 2;
    public Color Cheap { get; init; } = Color.Hex("#52E08C");
    public Color Dear { get; init; } = Theme.Danger;

    /// The template for the sign at each place near the camera.
    public SceneObject? Mark { get; init; }

    public static int GetDirectionIndex(float direction) => (int)MathF.Floor(direction / DirectionAngleStep);

    public static int GetComponentValue(SceneRenderingPerformanceDataEntry entry, ViewType viewType) =>
        viewType switch
        {
            ViewType.Vertices => entry.Vertices,
            ViewType.Triangles => entry.Triangles,
            ViewType.Batches => entry.Batches,
            ViewType.SetPassCalls => entry.SetPassCalls,
            _ => 0,
        };

    public int GetMaxValue(ViewType viewType) => _maxValues[viewType];

    /// Reads samples, one a line: place, direction, triangles, vertices, batches and changes of shader. Eight lines belong to a place.
    public void Visualize(string data)
    {
        _dataEntries.Clear();
        _maxValues = Enum.GetValues<ViewType>().ToDictionary(type => type, _ => 0);
        foreach (var line in data.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var entry = Read(line);
            foreach (var type in Enum.GetValues<ViewType>())
                _maxValues[type] = Math.Max(_maxValues[type], GetComponentValue(entry, type));
            _dataEntries.Add(entry);
        }
        if (_dataEntries.Count <= DirectionsCount)
            throw new FormatException($"Costs of pictures need two places with {DirectionsCount} samples each.");
        CellSize = Vector3.Distance(_dataEntries[DirectionsCount].Position, _dataEntries[0].Position);
        CellsCount = _dataEntries.Count / DirectionsCount;
        _isDataReady = true;
    }

    protected override void OnEnabled()
    {
        if (!_isDataReady)
            Visualize(Assets.ReadText(Data));
    }

    protected override void OnLateFrame()
    {
        if (!_isDataReady || Scenes.Find<CameraRig>() is not { } rig)
            return;
        var shown = 0;
        for (var cell = 0; cell < CellsCount; cell++)
            if (Vector3.Distance(_dataEntries[cell * DirectionsCount].Position, rig.Transform.Position) < Reach)
                DrawCell(cell * DirectionsCount, shown++);
        for (var i = shown; i < _marks.Count; i++)
            _marks[i].SceneObject.IsActive = false;
    }

    private static SceneRenderingPerformanceDataEntry Read(string line)
    {
        var fields = line.Replace("(", "", StringComparison.Ordinal).Replace(")", "", StringComparison.Ordinal).Split(',');
        if (fields.Length < Fields)
            throw new FormatException($"'{line}' has {fields.Length} fields instead of {Fields}.");
        return new(new(Part(0), Part(1), Part(2)), new(Part(3), Part(4), Part(5)), Count(7), Count(6), Count(8), Count(9));

        float Part(int index) => float.Parse(fields[index], CultureInfo.InvariantCulture);
        int Count(int index) => int.Parse(fields[index], CultureInfo.InvariantCulture);
    }

    private void DrawCell(int first, int mark)
    {
        var middle = _dataEntries[first].Position + Vector3.Up * (OverGround - EyeHeight);
        var dearest = first;
        for (var i = first; i < first + DirectionsCount; i++)
        {
            if (ShareOf(_dataEntries[i]) > ShareOf(_dataEntries[dearest]))
                dearest = i;
            DrawPetal(middle + Vector3.Up * OverGround, _dataEntries[i].Direction.Y, ShareOf(_dataEntries[i]));
        }
        if (Mark is null)
            return;
        if (mark == _marks.Count)
            _marks.Add(Mark.Copy(Transform).Get<PictureCostMark>());
        var cost = GetComponentValue(_dataEntries[dearest], ViewType);
        var text = cost >= Thousand ? $"{cost / Thousand} k" : $"{cost}";
        _marks[mark].Show(middle, CellSize, SignHeight, text, Ink(ShareOf(_dataEntries[dearest])), Get<UiBox>().Size);
    }

    private void DrawPetal(Vector3 middle, float direction, float share)
    {
        for (var i = 0; i < PetalLines; i++)
        {
            var turn = direction + PetalAngle * (2f * i / (PetalLines - 1) - 1);
            Graphics.DrawLine(middle, middle + Quaternion.About(Vector3.Up, turn) * Vector3.Forward * (share * CellSize / 2), Ink(share));
        }
    }

    private float ShareOf(SceneRenderingPerformanceDataEntry entry) =>
        GetComponentValue(entry, ViewType) / MathF.Max(1, _maxValues[ViewType]);

    private Color Ink(float share) => Color.Blend(Cheap, Dear, share);
}
