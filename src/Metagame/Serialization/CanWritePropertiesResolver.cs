using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Korrin.Common.Metagame.Serialization;

/// A property is data when it has a setter, also a private one.
public sealed class CanWritePropertiesResolver : DefaultContractResolver
{
    private static readonly string SavedGame = typeof(GameState).Namespace!;

    /// The resolver that all share, so that each class is examined only once.
    public static readonly CanWritePropertiesResolver Instance = new();

    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization) =>
        base.CreateProperties(type, memberSerialization)
            .Where(property => property.Writable || property.ShouldSerialize is not null)
            .ToList();

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        property.Writable |= member is PropertyInfo { SetMethod: not null };
        if (KeepsItsDefault(member.DeclaringType!, property.PropertyType!))
            property.DefaultValueHandling = DefaultValueHandling.Include;
        return property;
    }

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) =>
        member is PropertyInfo { GetMethod.IsStatic: false, SetMethod: not null } property
            ? DocumentJson.ValueOf(property)
            : base.CreateMemberValueProvider(member);

    /// The contract of a class. Its objects are made without compiled code, because most classes are made only once in a game.
    protected override JsonContract CreateContract(Type objectType)
    {
        var contract = base.CreateContract(objectType);
        if (contract.DefaultCreator is not null && contract.CreatedType is { IsValueType: false } made)
            contract.DefaultCreator = () => Activator.CreateInstance(made, nonPublic: true)!;
        return contract;
    }

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        if (!objectType.IsArray && IsEntry(contract.CollectionItemType))
            contract.OnDeserializedCallbacks.Add((list, _) => SavedEntries.DropLost((IList)list, this));
        return contract;
    }

    /// Members that a document lacks become zero, with two exceptions. Parts and lists that newer versions have added to the saved game
    /// must exist, because code relies on them; and assets keep the defaults of their classes.
    private static bool KeepsItsDefault(Type owner, Type member) =>
        owner.IsAssignableTo(typeof(Asset)) || IsOfSavedGame(owner) && !member.IsValueType;

    private static bool IsEntry(Type? type) => IsOfSavedGame(type) || type == typeof(CharacterParts);

    private static bool IsOfSavedGame(Type? type) => type?.Namespace?.StartsWith(SavedGame) == true;
}
