using Art.City;
using Korrin.Missions;

namespace Korrin.World;

/// Brings the people of the streets to life while somebody looks. They are only seen: nothing of the game depends on them.
public sealed class CityCrowd : SceneComponent
{
    private const float Range = 240, UsualPlantDistance = 80; // metres

    /// Metres before the eye where nobody is shown: a head would fill the picture.
    public float Clearance { get; init; } = 1;
    /// The same while a scene is played or people talk: nobody stands before those who matter.
    public float StageClearance { get; init; } = 4.5f;

    private readonly List<SceneryMover> _seen = [];
    private Pedestrian[] _all = [];
    private IPlayerProvider? _players;
    private ICutsceneManager? _cutscenes;
    private ICameraLockService? _cameraLock;
    private bool _wasFight;
    private double _calmSince = double.MinValue;

    public void Construct(IPlayerProvider? players = null, ICutsceneManager? cutscenes = null, ICameraLockService? cameraLock = null) => (_players, _cutscenes, _cameraLock) = (players, cutscenes, cameraLock);

    protected override void OnStarted()
    {
        if (Device.GraphicsApi.Length == 0) return;
        _all = [.. CityScene.People.Concat(MeetingPlaces.FindPeople()).Select(who => new Pedestrian(who))];
        Add(new SceneryMovers { All = _seen });
    }

    protected override void OnFrame()
    {
        _seen.Clear();
        if (_all.Length == 0 || Current.Graphics.MainCamera is not { } camera) return;
        var (eye, now, delta) = (camera.Transform.Position, Clock.Now, Clock.Delta);
        var range = Range * Math.Min(Graphics.Quality.PlantDistance / UsualPlantDistance, 1);
        var commotion = Look(now);
        var clearance = _cutscenes is { IsPlaying: true } || _cameraLock is { IsLocked: true } ? StageClearance : Clearance;
        foreach (var person in _all)
        {
            if (Vector3.DistanceSquared(person.Position, eye) > range * range) continue;
            person.Live(delta, now, commotion);
            if (Vector3.DistanceSquared(person.Position.Flat, eye.Flat) > clearance * clearance) person.Show(_seen);
        }
    }

    private Commotion Look(double now)
    {
        if (_players?.Unit is not { IsActive: true } hero || hero.State.IsDead)
        {
            _wasFight = false;
            return new(default, false, false, double.MinValue, Graphics.Air.Mood.Night > 0.5f);
        }
        var isFight = hero.State.InBattle.CurrentValue;
        if (_wasFight && !isFight) _calmSince = now;
        _wasFight = isFight;
        return new(hero.Body.Position, true, isFight, _calmSince, Graphics.Air.Mood.Night > 0.5f);
    }
}
