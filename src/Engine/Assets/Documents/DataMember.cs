using System.Reflection;

namespace Engine.Assets.Documents;

/// A public property that data may fill.
internal abstract class DataMember
{
    private string? _name;

    public string Name => _name ??= NameOf(Property.Name);
    public Type Type => Property.PropertyType;
    public bool CanSet => Property.SetMethod is { IsPublic: true };

    /// Whether the member may be none. This is asked only when a document says null: the answer is slow.
    public bool MayBeNone =>
        !Type.IsValueType && new NullabilityInfoContext().Create(Property).WriteState != NullabilityState.NotNull
        || Nullable.GetUnderlyingType(Type) is not null;

    protected PropertyInfo Property { get; private set; } = null!;

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    /// Gives the value that one object has to the other.
    public virtual void Hand(object from, object to) => Set(to, Get(from));

    /// Does now what would else be done at the first use. It may be called on any thread.
    public virtual void Prepare() { }

    /// The name of a property as it stands in documents.
    public static string NameOf(string property) => char.ToLowerInvariant(property[0]) + property[1..];

    public static DataMember Of(PropertyInfo property)
    {
        var member = Make(property);
        member.Property = property;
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
        // Enums go as the numbers they are.
        return type.IsValueType
            ? MakeFor(typeof(DirectMember<>), type.IsEnum ? Enum.GetUnderlyingType(type) : type)
            : new DirectMember<object?>();

        // Makes a member of a type that reflection puts together. It has no argument:
        // one for each property's constructor would compile a stub for each.
        static DataMember MakeFor(Type kind, params Type[] types) => (DataMember)Activator.CreateInstance(kind.MakeGenericType(types))!;
    }

    private static bool IsOverridden(MethodInfo? method) => method is { IsVirtual: true, IsFinal: false };

    /// Calls a property by its address, as all of a kind are called in the same way: a start with thousands of them has little to make for
    /// each. What is larger than a number comes back in another place, and is not for it.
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
            _get = AddressOf(Property.GetMethod);
            if (CanSet)
                _set = AddressOf(Property.SetMethod);
        }

        private TValue GetFrom(object owner)
        {
            Check(owner);
            if (_get is null)
                _get = AddressOf(Property.GetMethod);
            return ((delegate* <object, TValue>)_get)(owner);
        }

        private void SetIn(object owner, TValue value)
        {
            Check(owner);
            if (_set is null)
                _set = AddressOf(Property.SetMethod);
            ((delegate* <object, TValue, void>)_set)(owner, value);
        }

        private void Check(object owner)
        {
            if (!Property.DeclaringType!.IsInstanceOfType(owner))
                throw new InvalidCastException($"A {owner.GetType().Name} has no {Property.Name}.");
        }

        private void* AddressOf(MethodInfo? method) =>
            (void*)
                (
                    method
                    ?? throw new InvalidOperationException($"{Property.Name} is only there to be {(Property.CanRead ? "read" : "set")}.")
                ).MethodHandle.GetFunctionPointer();
    }

    /// A property of a class. Its typed delegates share their code among owners.
    private sealed class ClassMember<TOwner, TValue> : DataMember
        where TOwner : class
    {
        private Func<TOwner, TValue>? _get;
        private Action<TOwner, TValue>? _set;

        public override object? Get(object owner) => Getter((TOwner)owner);

        public override void Set(object owner, object? value) => Setter((TOwner)owner, (TValue)value!);

        public override void Hand(object from, object to) => Setter((TOwner)to, Getter((TOwner)from));

        public override void Prepare() => _ = (Getter, CanSet ? Setter : null);

        private Func<TOwner, TValue> Getter => _get ??= Property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        private Action<TOwner, TValue> Setter => _set ??= Property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();
    }

    private sealed class StructMember : DataMember
    {
        public override object? Get(object owner) => Property.GetValue(owner);

        public override void Set(object owner, object? value) => Property.SetValue(owner, value);
    }
}
