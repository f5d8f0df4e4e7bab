using System.Linq.Expressions;
using System.Reflection;

namespace Engine.Animation;

/// Writes the tracks of one clip to one object and what lies below it.
internal sealed class TrackWriters
{
    private readonly List<Action<float>> _writes = [];
    private readonly List<IAnimated> _animated = [];

    /// What isn't there is left out, with a warning: a clip may serve several objects.
    public TrackWriters(AnimationClip clip, Transform root)
    {
        foreach (var track in clip.Tracks)
        {
            var target = track.Path == "" ? root : root.FindChild(track.Path);
            if (target is null) Current.Log.Warning($"The clip {clip.Path} moves '{track.Path}', which {root.Path} doesn't have.", root);
            else Add(clip, track, target);
        }
    }

    public void Write(float time)
    {
        foreach (var write in _writes) write(time);
        foreach (var component in _animated) component.Animated();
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
        object? owner = name == "SceneObject" ? target.SceneObject : target.FindAll<SceneComponent>().Find(component => component.GetType().Name == name);
        if (owner?.GetType().GetProperty(property) is not { CanWrite: true } member)
        {
            Current.Log.Warning($"The clip {clip.Path} writes '{track.Property}', which {target.Path} doesn't have.", target);
            return;
        }
        _writes.Add(WriteTo(owner, member, curves));
        if (owner is IAnimated animated && !_animated.Contains(animated)) _animated.Add(animated);
    }

    /// owner.Property = value made of the curves, compiled: widgets are written every frame.
    private static Action<float> WriteTo(object owner, PropertyInfo property, Curve[] curves)
    {
        var time = Expression.Parameter(typeof(float));
        Expression At(int curve) => Expression.Call(Expression.Constant(curves[Math.Min(curve, curves.Length - 1)]), nameof(Curve.At), null, time);

        var type = property.PropertyType;
        Expression value = type switch
        {
            _ when type == typeof(float) => At(0),
            _ when type == typeof(bool) => Expression.GreaterThanOrEqual(At(0), Expression.Constant(0.5f)),
            _ when type == typeof(Vector2) => Make(2),
            _ when type == typeof(Vector3) => Make(3),
            _ when type == typeof(Vector4) || type == typeof(Color) => Make(4),
            _ when type.IsPrimitive || type.IsEnum => Expression.Convert(Expression.Call(typeof(MathF), nameof(MathF.Round), null, At(0)), type),
            _ => throw new NotSupportedException($"A clip can't write {property.DeclaringType!.Name}.{property.Name}: its type is {type.Name}."),
        };
        return Expression.Lambda<Action<float>>(Expression.Assign(Expression.Property(Expression.Constant(owner), property), value), time).Compile();

        Expression Make(int numbers) => Expression.New(type.GetConstructor([.. Enumerable.Repeat(typeof(float), numbers)])!, Enumerable.Range(0, numbers).Select(At));
    }
}
