using System.Reflection;

namespace Engine.Animation;

/// Writes the tracks of one clip to one object and what lies below it.
internal sealed class TrackWriters
{
    private readonly List<Action<float>> _writes = [];
    private readonly List<IAnimated> _animated = [];

    /// Finds the property that each track writes. A missing target is skipped with a warning, because a clip may serve several objects.
    public TrackWriters(AnimationClip clip, Transform root)
    {
        foreach (var track in clip.Tracks)
        {
            var target = track.Path == "" ? root : root.FindChild(track.Path);
            if (target is null)
                Current.Log.Warning($"The clip {clip.Path} moves '{track.Path}', which {root.Path} doesn't have.", root);
            else
                Add(clip, track, target);
        }
    }

    public void Write(float time)
    {
        foreach (var write in _writes)
            write(time);
        foreach (var component in _animated)
            component.Animated();
    }

    private void Add(AnimationClip clip, ClipTrack track, Transform target)
    {
        var curves = track.Curves.ToArray();
        switch (track.Property)
        {
            case ClipTrack.Turn:
                _writes.Add(time => target.LocalRotation = ClipTrack.TurnAt(curves, time));
                return;
            case ClipTrack.Move:
                _writes.Add(time => target.LocalPosition = ClipTrack.MoveAt(curves, time));
                return;
            case ClipTrack.Scale:
                _writes.Add(time => target.LocalScale = curves.Length == 1 ? new(curves[0].At(time)) : ClipTrack.MoveAt(curves, time));
                return;
        }

        var (name, property) = track.Property.Split('.') is [var first, var second] ? (first, second) : ("SceneObject", track.Property);
        object? owner =
            name == "SceneObject"
                ? target.SceneObject
                : target.FindAll<SceneComponent>().Find(component => component.GetType().Name == name);
        if (owner?.GetType().GetProperty(property) is not { CanWrite: true } member)
        {
            Current.Log.Warning($"The clip {clip.Path} writes '{track.Property}', which {target.Path} doesn't have.", target);
            return;
        }
        _writes.Add(WriteTo(owner, member, curves));
        if (owner is IAnimated animated && !_animated.Contains(animated))
            _animated.Add(animated);
    }

    /// Writes "owner.Property = value from the curves". It is typed throughout, without boxing, because widgets are written every frame.
    private static Action<float> WriteTo(object owner, PropertyInfo property, Curve[] curves)
    {
        var type = property.PropertyType;
        return type switch
        {
            _ when type == typeof(float) => Write(time => At(0, time)),
            _ when type == typeof(bool) => Write(time => At(0, time) >= 0.5f),
            _ when (type.IsEnum ? Enum.GetUnderlyingType(type) : type) == typeof(int) => Write(time => (int)MathF.Round(At(0, time))),
            _ when type == typeof(Vector2) => Write(time => new Vector2(At(0, time), At(1, time))),
            _ when type == typeof(Vector3) => Write(time => new Vector3(At(0, time), At(1, time), At(2, time))),
            _ when type == typeof(Vector4) => Write(time => new Vector4(At(0, time), At(1, time), At(2, time), At(3, time))),
            _ when type == typeof(Color) => Write(time => new Color(At(0, time), At(1, time), At(2, time), At(3, time))),
            _ => throw new NotSupportedException(
                $"A clip can't write {property.DeclaringType!.Name}.{property.Name}: its type is {type.Name}."
            ),
        };

        float At(int curve, float time) => curves[Math.Min(curve, curves.Length - 1)].At(time);

        Action<float> Write<T>(Func<float, T> valueAt)
        {
            var set = property.SetMethod!.CreateDelegate<Action<T>>(owner);
            return time => set(valueAt(time));
        }
    }
}
