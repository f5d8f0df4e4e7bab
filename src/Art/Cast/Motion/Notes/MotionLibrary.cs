using System.Globalization;

namespace Art.Cast;

/// Makes clips from all motion books, each on first use.
public sealed class MotionLibrary : ClipSource
{
    /// The cue that marks the time of the hit, so that the animator can match it with the hit in its table.
    private const string HitCue = "check4Hit";
    private const string StepCue = "PlaySFX step";

    private readonly Dictionary<string, (MotionBook Book, PoseNote Note)> _poseNotes = [];
    private readonly Dictionary<string, (MotionBook Book, PoseNote Note)> _ownPoses = [];
    private readonly Dictionary<string, (MotionBook Book, PoseNote Note)> _othersPoses = [];
    private readonly Dictionary<string, KeyPose> _poses = [];
    private readonly Dictionary<string, (MotionBook Book, ClipNote Note)> _clipNotes = [];
    private readonly Dictionary<string, (MotionBook Book, ClipNote Note)> _everybodys = [];
    private readonly Dictionary<string, AnimationClip?> _clips = [];
    private readonly HashSet<string> _begun = [];

    /// Poses and clips of the manner are preferred to common ones.
    public MotionLibrary(IReadOnlyList<MotionBook> books, string manner = "")
    {
        var manners = manner.Split(' ');
        foreach (var book in books)
        {
            var isStrange = book.Manner != "" && !manners.Contains(book.Manner);
            var poses =
                isStrange ? _othersPoses
                : book.Manner == "" ? _poseNotes
                : _ownPoses;
            foreach (var (name, note) in book.Poses)
                if (!poses.TryAdd(name, (book, note)) && !isStrange)
                    throw new AssetException(book.Path, $"poses.{name}", $"{poses[name].Book.Path} has a pose of this name too.");
            if (isStrange)
                continue;
            foreach (var (name, note) in book.Clips)
                if (!(book.Manner == "" ? _everybodys : _clipNotes).TryAdd(name, (book, note)))
                    throw new AssetException(book.Path, $"clips.{name}", "There is another clip of this name.");
        }
        foreach (var (name, found) in _everybodys)
            _clipNotes.TryAdd(name, found);
    }

    public IEnumerable<string> Names => _clipNotes.Keys;

    public override AnimationClip? Find(string name)
    {
        if (_clips.TryGetValue(name, out var known))
            return known;
        if (!_clipNotes.TryGetValue(name, out var found))
            return _clips[name] = null;
        var motion = MotionOf(found, name);
        return _clips[name] = new()
        {
            Name = name,
            Length = motion.Length,
            Loops = motion.Loops,
            Motion = motion,
            Cues = HitOf(found.Note) is > 0 and var hit
                ? [new(hit, HitCue)]
                : [.. motion.Steps.Select(time => new TimedCue(time, StepCue))],
        };
    }

    private float HitOf(ClipNote note) => note.Hit > 0 || note.Like == "" ? note.Hit : HitOf(ModelOf(note).Note) / note.Speed;

    /// The clip that another one is based on.
    private (MotionBook Book, ClipNote Note) ModelOf(ClipNote note)
    {
        var model = _clipNotes.GetValueOrDefault(note.Like);
        if (ReferenceEquals(model.Note, note))
            model = _everybodys.GetValueOrDefault(note.Like);
        return model.Note is not null ? model : throw new KeyNotFoundException($"There is no clip '{note.Like}'.");
    }

    private PoseMotion MotionOf((MotionBook Book, ClipNote Note) found, string name)
    {
        var (book, note) = found;
        if (!_begun.Add($"{book.Path} {name}"))
            throw Fault(book, $"clips.{name}", "It is made from itself.");
        try
        {
            var model = note.Like == "" ? null : MotionOf(ModelOf(note), note.Like);
            var keys = model?.Keys.ToArray() ?? [.. note.Keys.Select(key => ReadKey(key.Key, key.Value))];
            if (keys.Length == 0)
                throw new FormatException("It has no keys.");
            var loops = note.Loops || model is { Loops: true };
            var length = keys[^1].Time;
            if (note.Backwards)
                keys =
                [
                    .. keys.Reverse().Select((key, i) => key with { Time = length - key.Time, Pace = i == 0 ? Pace.Flow : keys[^i].Pace }),
                ];
            if (note.Mirror)
                keys = [.. keys.Select(key => key with { Pose = key.Pose.Mirrored })];
            if (note.With is { } worn)
                keys =
                [
                    .. keys.Select(key =>
                        key with
                        {
                            Pose = worn.Changes.Aggregate(key.Pose, (pose, change) => PoseWriter.Wear(pose, change.Part, change.Value)),
                        }
                    ),
                ];
            if (note.Speed != 1)
                keys = [.. keys.Select(key => key with { Time = key.Time / note.Speed })];
            return new(loops, keys);
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw Fault(book, $"clips.{name}", error.Message);
        }
        finally
        {
            _begun.Remove($"{book.Path} {name}");
        }
    }

    /// Reads a key such as "0.17 snap".
    private PoseKey ReadKey(string text, PoseNote pose)
    {
        var words = text.Split(' ');
        var pace = words.Length > 1 ? Enum.Parse<Pace>(words[1], ignoreCase: true) : Pace.Flow;
        return new(float.Parse(words[0], CultureInfo.InvariantCulture), PoseOf(pose), pace);
    }

    private KeyPose PoseOf(PoseNote note)
    {
        var pose = note.Like == "" ? KeyPose.Standing : PoseNamed(note.Like);
        if (note.Mirror)
            pose = pose.Mirrored;
        foreach (var (part, value) in note.Changes)
            pose = PoseWriter.Change(pose, part, value);
        return pose;
    }

    private KeyPose PoseNamed(string name)
    {
        if (_poses.TryGetValue(name, out var known))
            return known;
        // A manner's pose may name itself: it is then based on the common pose of that name.
        var isOwn = _ownPoses.TryGetValue(name, out var found) && !_begun.Contains($"own pose {name}");
        if (!isOwn && !_poseNotes.TryGetValue(name, out found) && !_othersPoses.TryGetValue(name, out found))
            throw new KeyNotFoundException($"There is no pose '{name}'.");
        var step = isOwn ? $"own pose {name}" : $"pose {name}";
        if (!_begun.Add(step))
            throw Fault(found.Book, $"poses.{name}", "It is made from itself.");
        try
        {
            return _poses[name] = PoseOf(found.Note);
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw Fault(found.Book, $"poses.{name}", error.Message);
        }
        finally
        {
            _begun.Remove(step);
        }
    }

    private static AssetException Fault(MotionBook book, string place, string reason) => new(book.Path, place, reason);
}
