using System.Reflection;

namespace Engine.Assets.Documents;

/// A public property that data may fill.
internal abstract class DataMember
{
    private string? _name;

    public string Name => _name ??= NameOf(Property.Name);
    public Type Type => Property.PropertyType;
    public bool CanSet => Property.SetMethod is { IsPublic: true };
    /// Asked only when a document says null: the answer is slow.
    public bool MayBeNone => !Type.IsValueType && new NullabilityInfoContext().Create(Property).WriteState != NullabilityState.NotNull
        || Nullable.GetUnderlyingType(Type) is not null;

    protected PropertyInfo Property { get; private set; } = null!;

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);
    /// The value of one for the other.
    public virtual void Hand(object from, object to) => Set(to, Get(from));

    /// Does now what would else be done at the first use. May be called on any thread.
    public virtual void Prepare() { }

    /// As it stands in documents.
    public static string NameOf(string property) => char.ToLowerInvariant(property[0]) + property[1..];

    public static DataMember Of(PropertyInfo property)
    {
        // Made without an argument: one for each property's constructor would compile a stub for each.
        var type = property.PropertyType;
        var member = property.DeclaringType!.IsValueType
            ? new StructMember()
            // Enums go as the numbers they are: each would need code of its own.
            : (DataMember)Activator.CreateInstance(typeof(ClassMember<,>).MakeGenericType(property.DeclaringType, type.IsEnum ? Enum.GetUnderlyingType(type) : type))!;
        member.Property = property;
        return member;
    }

    /// Typed delegates share their code among owners: a start with thousands of properties compiles next to nothing.
    private sealed class ClassMember<TOwner, TValue> : DataMember where TOwner : class
    {
        private Func<TOwner, TValue>? _get;
        private Action<TOwner, TValue>? _set;

        public override object? Get(object owner) => Type.IsEnum ? Enum.ToObject(Type, Getter((TOwner)owner)!) : Getter((TOwner)owner);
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
