using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Engine.Assets.Documents;

namespace Engine.Scenes.Copying;

/// The properties of a class, divided into those that are copied as they are, and those whose contents need a copy. Worked out once for
/// each class.
internal sealed class CopyPlan
{
    private static readonly ConcurrentDictionary<Type, CopyPlan> Known = [];
    private static readonly ConcurrentDictionary<Type, bool> Values = [];

    private readonly DataMember[] _values;
    private readonly DataMember[] _twins;
    private readonly bool _isData;

    private CopyPlan(Type type)
    {
        var members = DataShape.Of(type).Members.ToList();
        _values = [.. members.Where(member => member.CanSet && IsValue(member.Type))];
        _twins = [.. members.Where(member => !member.CanSet || !IsValue(member.Type))];
        _isData =
            type.IsValueType
            || IsRecord(type)
            || IsNaming(type)
            || DataShape.Of(type) is { CanMake: true, Parameters.Length: 0 } && HoldsNothingElse(type);
    }

    public static CopyPlan Of(Type type) => Known.GetOrAdd(type, type => new(type));

    public void Fill(object from, object to, TreeCopy copying)
    {
        foreach (var member in _values)
            member.Hand(from, to);
        foreach (var member in _twins)
        {
            var value = member.Get(from);
            if (Reactives.Is(member.Type) && value is not null && member.Get(to) is { } listened)
                Reactives.Fill(listened, copying.Twin(Reactives.Read(value)));
            else if (member.CanSet)
                member.Set(to, copying.Twin(value));
        }
    }

    /// Copies data: lists, records and plain classes. Other objects, such as services, are shared.
    public static object CopyData(object value, TreeCopy copying)
    {
        var type = value.GetType();
        if (IsValue(type))
            return value;
        switch (value)
        {
            case DesignerActions actions:
                return Remembered(actions.For(part => (ScenePart)copying.Twin(part)!));
            case ShaderValues values:
                return Remembered(Copy(values));
            case Curve curve:
                return Remembered(new Curve([.. curve.Keys]) { Before = curve.Before, After = curve.After });
            case Timeline timeline:
                return Remembered(
                    timeline.OwnCopy(clip =>
                    {
                        var own = clip.OwnCopy();
                        Of(clip.GetType()).Fill(clip, own, copying);
                        return own;
                    })
                );
            case Delegate or Type or Gradient:
                return value;
        }
        if (Reactives.Is(type))
        {
            var reactive = Remembered(Activator.CreateInstance(type)!);
            Reactives.Fill(reactive, copying.Twin(Reactives.Read(value)));
            return reactive;
        }
        if (Collections.IsMap(type, out var key, out var item))
            return Remembered(CopyMap((IDictionary)value, type, key, item, copying));
        if (Collections.IsList(type, out item))
            return value is ICollection list ? Remembered(CopyList(list, type, item, copying)) : value;
        if (!Of(type)._isData)
            return value;

        var copy = Remembered(IsRecord(type) || IsNaming(type) || type.IsValueType ? Clone(value) : DataShape.Of(type).Make([]));
        Of(type).Fill(value, copy, copying);
        return copy;

        T Remembered<T>(T twin)
            where T : notnull
        {
            if (!type.IsValueType)
                copying.Remember(value, twin);
            return twin;
        }
    }

    /// Whether a type is immutable and cannot refer into a tree.
    private static bool IsValue(Type type) =>
        Values.GetOrAdd(
            type,
            static type =>
                type.IsPrimitive
                || type.IsEnum
                || type.IsPointer
                || type == typeof(string)
                || typeof(Asset).IsAssignableFrom(type) && type != typeof(Timeline) && !IsNaming(type)
                || type.IsValueType && Array.TrueForAll(FieldsOf(type), field => IsValue(field.FieldType))
        );

    private static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    private static bool IsRecord(Type type) => type.GetMethod("<Clone>$") is not null;

    private static bool IsNaming(Type type) => typeof(INamesParts).IsAssignableFrom(type);

    /// Whether all fields of a type belong to properties with a setter.
    private static bool HoldsNothingElse(Type type) =>
        type != typeof(object)
        && Array.TrueForAll(FieldsOf(type), field => DataShape.Of(type).Find(field.Name.TrimStart('<').Split('>')[0]) is { CanSet: true });

    private static object Clone(object value) =>
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(value, null)!;

    private static ShaderValues Copy(ShaderValues values)
    {
        var copy = new ShaderValues();
        copy.CopyFrom(values);
        return copy;
    }

    private static IDictionary CopyMap(IDictionary map, Type type, Type key, Type item, TreeCopy copying)
    {
        var copy = Collections.NewMap(type, key, item);
        foreach (DictionaryEntry entry in map)
            copy.Add(copying.Twin(entry.Key)!, copying.Twin(entry.Value));
        return copy;
    }

    private static object CopyList(ICollection list, Type type, Type item, TreeCopy copying)
    {
        var items = Array.CreateInstance(item, list.Count);
        var i = 0;
        foreach (var one in list)
            items.SetValue(copying.Twin(one), i++);
        return Collections.NewList(type, item, items);
    }
}
