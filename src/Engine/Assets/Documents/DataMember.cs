using System.Reflection;

namespace Engine.Assets.Documents;

/// A public property that data may fill. It stores no `PropertyInfo`: a single one keeps reflection's whole cache of the class alive, which
/// for all classes of a game is 20 MB.
internal abstract class DataMember
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private string _property = "";
    private string? _name;
    private nint _getter;
    private nint _setter; // 0 if there is none

    public string Name => _name ??= NameOf(_property);
    public Type Type { get; private set; } = typeof(object);
    public bool CanSet { get; private set; }

    /// Whether the member may be null. Only used when a document says null, because the check is slow.
    public bool MayBeNone =>
        !Type.IsValueType && new NullabilityInfoContext().Create(Property).WriteState != NullabilityState.NotNull
        || Nullable.GetUnderlyingType(Type) is not null;

    /// The class that declares the property.
    private Type Owner { get; set; } = typeof(object);

    private PropertyInfo Property => Owner.GetProperty(_property, Own)!;

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    /// Copies the value from one object to the other.
    public virtual void Hand(object from, object to) => Set(to, Get(from));

    /// Does now what would otherwise be done at the first use. May be called on any thread.
    public virtual void Prepare() { }

    /// The name of a property in documents.
    public static string NameOf(string property) => char.ToLowerInvariant(property[0]) + property[1..];

    public static DataMember Of(PropertyInfo property)
    {
        var member = Make(property);
        member._property = property.Name;
        member._getter = property.GetMethod?.MethodHandle.Value ?? 0;
        member._setter = property.SetMethod?.MethodHandle.Value ?? 0;
        member.Owner = property.DeclaringType!;
        member.Type = property.PropertyType;
        member.CanSet = property.SetMethod is { IsPublic: true };
        return member;
    }

    private static DataMember Make(PropertyInfo property)
    {
        var owner = property.DeclaringType!;
        var type = property.PropertyType;
        if (owner.IsValueType)
            return new StructMember();
        if (IsOverridden(property.GetMethod) || IsOverridden(property.SetMethod) || type.IsValueType && !type.IsPrimitive && !type.IsEnum)
            return MakeFor(typeof(ClassMember<,>), owner, type);
        // Enums are handled as their underlying numbers.
        return type.IsValueType
            ? MakeFor(typeof(DirectMember<>), type.IsEnum ? Enum.GetUnderlyingType(type) : type)
            : new DirectMember<object?>();

        // Creates a member of a generic type through reflection. The constructor takes no argument: with one, reflection would compile a
        // stub for each type.
        static DataMember MakeFor(Type kind, params Type[] types) => (DataMember)Activator.CreateInstance(kind.MakeGenericType(types))!;
    }

    private static bool IsOverridden(MethodInfo? method) => method is { IsVirtual: true, IsFinal: false };

    private RuntimeMethodHandle Getter => Known(_getter, "set");
    private RuntimeMethodHandle Setter => Known(_setter, "read");

    private RuntimeMethodHandle Known(nint method, string use) =>
        method == 0
            ? throw new InvalidOperationException($"{_property} is only there to be {use}.")
            : RuntimeMethodHandle.FromIntPtr(method);

    /// Calls the accessors by their addresses, since all accessors of one value type are called in the same way. This keeps the start fast,
    /// which uses thousands of properties. Values larger than a number are returned differently and need ClassMember.
    private sealed unsafe class DirectMember<TValue> : DataMember
    {
        private void* _get;
        private void* _set;

        public override object? Get(object owner) => Type.IsEnum ? Enum.ToObject(Type, GetFrom(owner)!) : GetFrom(owner);

        public override void Hand(object from, object to) => SetIn(to, GetFrom(from));

        public override void Set(object owner, object? value)
        {
            if (value is not null && !Type.IsValueType && !Type.IsInstanceOfType(value))
                throw new InvalidCastException($"A {value.GetType().Name} is no {Type.Name}.");
            SetIn(owner, (TValue)value!);
        }

        public override void Prepare()
        {
            _get = (void*)Getter.GetFunctionPointer();
            if (CanSet)
                _set = (void*)Setter.GetFunctionPointer();
        }

        private TValue GetFrom(object owner)
        {
            Check(owner);
            if (_get is null)
                _get = (void*)Getter.GetFunctionPointer();
            return ((delegate* <object, TValue>)_get)(owner);
        }

        private void SetIn(object owner, TValue value)
        {
            Check(owner);
            if (_set is null)
                _set = (void*)Setter.GetFunctionPointer();
            ((delegate* <object, TValue, void>)_set)(owner, value);
        }

        private void Check(object owner)
        {
            if (!Owner.IsInstanceOfType(owner))
                throw new InvalidCastException($"A {owner.GetType().Name} has no {_property}.");
        }
    }

    /// A property of a class. Its typed delegates share their code among all owner classes.
    private sealed class ClassMember<TOwner, TValue> : DataMember
        where TOwner : class
    {
        private Func<TOwner, TValue>? _get;
        private Action<TOwner, TValue>? _set;

        public override object? Get(object owner) => Reader((TOwner)owner);

        public override void Set(object owner, object? value) => Writer((TOwner)owner, (TValue)value!);

        public override void Hand(object from, object to) => Writer((TOwner)to, Reader((TOwner)from));

        public override void Prepare() => _ = (Reader, CanSet ? Writer : null);

        private Func<TOwner, TValue> Reader => _get ??= Bound<Func<TOwner, TValue>>(Getter);
        private Action<TOwner, TValue> Writer => _set ??= Bound<Action<TOwner, TValue>>(Setter);

        private static TDelegate Bound<TDelegate>(RuntimeMethodHandle method)
            where TDelegate : Delegate =>
            ((MethodInfo)MethodBase.GetMethodFromHandle(method, typeof(TOwner).TypeHandle)!).CreateDelegate<TDelegate>();
    }

    private sealed class StructMember : DataMember
    {
        public override object? Get(object owner) => Property.GetValue(owner);

        public override void Set(object owner, object? value) => Property.SetValue(owner, value);
    }
}
