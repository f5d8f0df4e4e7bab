using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// Shows one figure on a floor. It can be turned, viewed closely and moved through its clips.
internal sealed class FigureView : SceneComponent
{
    private const float DegreesPerPixel = 0.4f;
    private const float Step = 1 / 30f;

    private readonly List<Costume> _costumes = [.. Assets.All<Costume>()];
    private readonly SceneObject _camera = new("Camera");
    private string[] _clips = [];
    private Figure? _figure;
    private int _costume;
    private int _clip;
    private float _time;
    private float _heading = 160;
    private float _distance = 4.5f;
    private float _height = 1;
    private bool _isStopped;

    public required Options Options { get; init; }

    public static void Open(EngineHost host, Options options)
    {
        Stage.AddFloor(0, 12);
        new SceneObject("View").Add(new FigureView { Options = options });
        host.Run();
    }

    protected override void OnCreated()
    {
        _camera.Add(
            new SceneCamera
            {
                FieldOfView = 36,
                Near = 0.05f,
                Far = 500,
            }
        );
        _costume = _costumes.IndexOf(Stage.CostumeNamed(Options.Figures[0]));
        Show(Options.Clips[0]);
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(Key.Up))
            Change(-1);
        if (Input.IsPressed(Key.Down))
            Change(1);
        if (_clips.Length == 0)
            return;
        if (Input.IsPressed(Key.Left))
            Play(_clip + _clips.Length - 1);
        if (Input.IsPressed(Key.Right))
            Play(_clip + 1);
        if (Input.IsPressed(Key.Space))
            _isStopped = !_isStopped;
        var steps = (Input.IsPressed(Key.E) ? 1 : 0) - (Input.IsPressed(Key.Q) ? 1 : 0);
        _time += steps * Step + (_isStopped ? 0 : Clock.RealDelta);

        var clip = CastClips.Of(_costumes[_costume].Manner).Find(_clips[_clip])!;
        // A clip that doesn't loop pauses for a moment before it begins again.
        _figure?.Strike(clip, clip.Loops ? _time % clip.Length : MathF.Min(_time % (clip.Length + 0.5f), clip.Length));
        Look();
    }

    private void Change(int by)
    {
        _costume = (_costume + by + _costumes.Count) % _costumes.Count;
        Show(_clips.Length > 0 ? _clips[_clip] : "Idle");
    }

    private void Show(string clip)
    {
        _figure?.SceneObject.Destroy();
        var costume = _costumes[_costume];
        _figure = new SceneObject(costume.GetType().Name).Add(new Figure { Costume = costume });
        _clips = costume.HasBody ? [.. CastClips.NamesOf(costume.Manner)] : [];
        Play(Math.Max(0, Array.IndexOf(_clips, clip)));
    }

    private void Play(int clip)
    {
        _clip = _clips.Length > 0 ? clip % _clips.Length : 0;
        _time = 0;
        Console.WriteLine($"{_costumes[_costume].Path}{(_clips.Length > 0 ? $" {_clips[_clip]}" : "")}");
    }

    private void Look()
    {
        if (Input.IsDown(Key.MouseLeft))
        {
            _heading += Input.PointerDelta.X * DegreesPerPixel;
            _height = Math.Clamp(_height - Input.PointerDelta.Y * 0.004f, 0, 6);
        }
        _distance = Math.Clamp(_distance * MathF.Pow(0.9f, Input.Scroll.Y), 0.5f, 30);
        var eye = new Vector3(0, _height + _distance * 0.1f, 0) + Quaternion.About(Vector3.Up, _heading) * new Vector3(0, 0, _distance);
        _camera.Transform.Place = Place.Facing(eye, new Vector3(0, _height, 0) - eye);
    }
}
