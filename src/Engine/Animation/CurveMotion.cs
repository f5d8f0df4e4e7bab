namespace Engine.Animation;

/// The tracks of a clip that turn or move bones of a skeleton.
internal sealed class CurveMotion : ISkeletonMotion
{
    private readonly List<(int Bone, Curve[] Curves)> _turns = [];
    private readonly List<(int Bone, Curve[] Curves)> _moves = [];
    private readonly Curve[] _rootTurn = [];
    private readonly Curve[] _rootMove = [];

    public CurveMotion(AnimationClip clip, Skeleton skeleton)
    {
        foreach (var track in clip.Tracks)
        {
            var curves = track.Curves.ToArray();
            if (track.Path == "")
            {
                if (track.Property == ClipTrack.Turn)
                    _rootTurn = curves;
                if (track.Property == ClipTrack.Move)
                    _rootMove = curves;
                continue;
            }
            var bone = skeleton.Find(track.Path[(track.Path.LastIndexOf('/') + 1)..]);
            if (bone < 0)
                continue;
            if (track.Property == ClipTrack.Turn)
                _turns.Add((bone, curves));
            if (track.Property == ClipTrack.Move)
                _moves.Add((bone, curves));
        }
    }

    public void Write(Pose pose, float time)
    {
        foreach (var (bone, curves) in _turns)
            pose.Turns[bone] = ClipTrack.TurnAt(curves, time);
        foreach (var (bone, curves) in _moves)
            pose.Positions[bone] = ClipTrack.MoveAt(curves, time);
    }

    public Place RootAt(float time) =>
        new(
            _rootMove.Length == 0 ? Vector3.Zero : ClipTrack.MoveAt(_rootMove, time) - ClipTrack.MoveAt(_rootMove, 0),
            _rootTurn.Length == 0
                ? Quaternion.Identity
                : Quaternion.Conjugate(ClipTrack.TurnAt(_rootTurn, 0)) * ClipTrack.TurnAt(_rootTurn, time)
        );
}
