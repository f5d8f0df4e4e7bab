using System.Collections.Concurrent;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Turns what one document says into objects. Every fault names the file, the place and the reason.
internal sealed class DocumentReader(AssetStore store, string path)
{
    public const string TypeMember = "$type";

    private static readonly JsonSerializer Data = MakeDataSerializer();
    private static readonly ConcurrentDictionary<Type, bool> HasConverter = [];

    /// The object below which names of children are searched. Null outside of scenes and templates.
    public SceneObject? Here { get; set; }

    /// Reads a whole document. `made` is called with the object before its data are read, because the data may refer back to it.
    public object ReadRoot(JObject document, Type wanted, Action<object> made) => ReadObject(document, wanted, made);

    public object? Read(JToken token, Type type, object? old = null)
    {
        try
        {
            return ReadAny(token, type, old);
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw Fault(token, error.Message);
        }
    }

    /// Sets the members that the data name. A new object must get all required members; an object from a template already has them.
    public void Fill(object target, JObject data, bool isNew)
    {
        var shape = DataShape.Of(target.GetType());
        foreach (var property in data.Properties())
        {
            if (property.Name == TypeMember || isNew && shape.FindParameter(property.Name) is not null)
                continue;
            var member = shape.Find(property.Name) ?? throw Unknown(property, shape);
            SetMember(target, member, property.Value, isNew);
        }
        if (!isNew)
            return;
        foreach (var member in shape.Required)
            if (Find(data, member.Name) is null)
                throw Fault(data, $"'{member.Name}' is missing: every {target.GetType().Name} needs it.");
    }

    public AssetException Fault(JToken token, string reason) => At(path, token, reason);

    public static AssetException At(string path, JToken token, string reason)
    {
        var line = ((IJsonLineInfo)token).HasLineInfo() ? $"line {((IJsonLineInfo)token).LineNumber}" : "";
        return new(path, token.Path.Length == 0 ? line : $"{token.Path} ({line})", reason);
    }

    /// The class that "$type" names, otherwise the wanted one.
    public Type TypeOf(JObject data, Type wanted)
    {
        if (data.Property(TypeMember)?.Value is not { } token)
            return wanted;
        var name = token.ToString();
        var found = TypeNames.Find(name, wanted);
        if (found.Length == 1)
            return found[0];
        if (found.Length > 1)
            throw Fault(token, $"'{name}' may be {string.Join(" or ", found.Select(type => type.FullName))}: write more of its namespace.");
        throw Fault(
            token,
            TypeNames.Find(name, typeof(object)).Length > 0 ? $"'{name}' is no {wanted.Name}." : $"There is no class '{name}'."
        );
    }

    private object? ReadAny(JToken token, Type type, object? old)
    {
        if (token.Type == JTokenType.Null)
            return !type.IsValueType || Nullable.GetUnderlyingType(type) is not null
                ? null
                : throw new FormatException($"null is no {type.Name}.");
        type = Nullable.GetUnderlyingType(type) ?? type;

        if (type == typeof(Layer) || type == typeof(Layers))
            CheckLayers(token);
        if (ValueForms.Has(type))
            return ValueForms.Read(token, type);
        if (SimpleValues.Has(type))
            return SimpleValues.Read(token, type);
        if (type == typeof(Areas))
            return Areas.Of(token is JArray ? (string[])ReadList(token, typeof(string[]), typeof(string)) : [token.ToString()]);
        if (type == typeof(DesignerActions))
            return new ActionReader(this).Read(token);
        if (type == typeof(ShaderValues))
            return ReadShaderValues(token);
        if (Reactives.Is(type))
            return ReadReactive(token, type, old);
        if (HasConverter.GetOrAdd(type, static type => type.IsDefined(typeof(JsonConverterAttribute))))
            return token.ToObject(type, Data);
        if (Collections.IsMap(type, out var key, out var value))
            return ReadMap(token, type, key, value);
        if (Collections.IsList(type, out var item))
            return ReadList(token, type, item);
        return token is JObject data ? ReadObject(data, type, _ => { }) : ReadName(token, type);
    }

    private void SetMember(object target, DataMember member, JToken token, bool isNew)
    {
        if (token.Type == JTokenType.Null && !member.MayBeNone)
            throw Fault(token, "null is not allowed here.");
        var old = isNew && member.CanSet ? null : member.Get(target);
        // The template's value stays. Only the members that are named here change.
        if (old is not null && token is JObject changes && !changes.ContainsKey(TypeMember) && IsOwnData(old))
        {
            Fill(old, changes, isNew: false);
            return;
        }
        var value = Read(token, member.Type, old);
        if (!member.CanSet)
            return;
        try
        {
            member.Set(target, value);
        }
        catch (Exception error)
        {
            throw Fault(token, error.Message);
        }
    }

    /// Whether an old value belongs to its owner alone and can be changed in place. Plain values, shared values and maps cannot; maps are
    /// always written whole.
    private static bool IsOwnData(object old) =>
        old.GetType() is { IsValueType: false } type
        && old is not (Asset or ScenePart or ShaderValues)
        && !ValueForms.Has(type)
        && !Reactives.Is(type)
        && !Collections.IsList(type, out _);

    private object ReadObject(JObject data, Type wanted, Action<object> made)
    {
        var type = TypeOf(data, wanted);
        if (data.Count == 1 && Factory(type, data.Properties().First()) is { } asked)
            return asked;
        var shape = DataShape.Of(type);
        if (!shape.CanMake || typeof(ScenePart).IsAssignableFrom(type))
            throw Fault(data, $"'{TypeMember}' is missing. It may be: {string.Join(", ", TypeNames.For(type))}.");

        var arguments = Array.ConvertAll(shape.Parameters, parameter => Argument(data, parameter, type));
        var result = shape.Make(arguments);
        made(result);
        Fill(result, data, isNew: true);
        return result;
    }

    /// A value made by a method of its type: { "capsule": [0.5, 2] } is Shape.Capsule(0.5f, 2).
    private object? Factory(Type type, JProperty call)
    {
        if (DataShape.Of(type).Find(call.Name) is not null)
            return null;
        var factory = Array.Find(
            type.GetMethods(BindingFlags.Static | BindingFlags.Public),
            method => method.Name.Equals(call.Name, StringComparison.OrdinalIgnoreCase) && method.ReturnType == type
        );
        if (factory is null)
            return null;
        var parameters = factory.GetParameters();
        if (parameters is [{ } only])
            return factory.Invoke(null, [Read(call.Value, only.ParameterType)]);
        if (call.Value is not JArray values || values.Count != parameters.Length)
            throw Fault(call.Value, $"Expected [{string.Join(", ", parameters.Select(parameter => parameter.Name))}].");
        return factory.Invoke(null, [.. parameters.Select((parameter, i) => Read(values[i], parameter.ParameterType))]);
    }

    private object? Argument(JObject data, ParameterInfo parameter, Type type)
    {
        if (Find(data, parameter.Name!) is { } token)
            return Read(token, parameter.ParameterType);
        if (parameter.HasDefaultValue)
            return parameter.DefaultValue ?? Default(parameter.ParameterType);
        return type.IsValueType
            ? Default(parameter.ParameterType)
            : throw Fault(data, $"'{DataMember.NameOf(parameter.Name!)}' is missing: every {type.Name} needs it.");
    }

    private static object? Default(Type type) => type.IsValueType ? Activator.CreateInstance(type) : null;

    /// Resolves a name: to a part of this scene, to another document, or to a value that can be written as its only member.
    private object ReadName(JToken token, Type type)
    {
        var name = token.Type == JTokenType.String ? (string)token! : null;
        if (name is not null && Here is not null && (type.IsInterface || typeof(ScenePart).IsAssignableFrom(type)))
        {
            var parts = SceneNames.Find(Here, name, type);
            if (parts.Count == 1)
                return parts[0];
            if (parts.Count > 1)
                throw Fault(token, $"'{name}' may be {string.Join(" or ", parts.Select(part => part.Transform.Path))}: write its path.");
        }
        if (
            !typeof(Asset).IsAssignableFrom(type)
            && !typeof(ScenePart).IsAssignableFrom(type)
            && !type.IsAbstract
            && WrittenAsOne(token, type) is { } value
        )
            return value;
        if (name is null)
            throw Fault(token, $"{token.ToString(Formatting.None)} is no {type.Name}.");
        return store.Find(name, type)
            ?? throw Fault(
                token,
                Here is null
                    ? $"There is no {type.Name} '{name}'."
                    : $"There is no {type.Name} '{name}', neither in this tree nor as a document."
            );
    }

    private object? WrittenAsOne(JToken token, Type type)
    {
        if (type.GetMethod("op_Implicit", [typeof(string)]) is { } fromText && token.Type == JTokenType.String)
            return fromText.Invoke(null, [(string)token!]);
        return DataShape.Of(type) is { CanMake: true, Parameters: [{ } only] } shape ? shape.Make([Read(token, only.ParameterType)]) : null;
    }

    private object ReadMap(JToken token, Type type, Type key, Type value)
    {
        if (token is not JObject data)
            throw Fault(token, "Expected { \"name\": value, … }.");
        var map = Collections.NewMap(type, key, value);
        foreach (var property in data.Properties())
            map.Add(ReadKey(property, key), Read(property.Value, value));
        return map;
    }

    private object ReadKey(JProperty property, Type type)
    {
        try
        {
            return ReadAny(type.IsPrimitive ? JToken.Parse(property.Name) : property.Name, type, null)!;
        }
        catch (Exception error)
        {
            throw Fault(property, (error as AssetException)?.Reason ?? error.Message);
        }
    }

    private object ReadList(JToken token, Type type, Type item)
    {
        // A single number or name is a list of one item.
        if (token is not (JArray or JValue))
            throw Fault(token, "Expected a list: [ … ].");
        var list = token as IList<JToken> ?? [token];
        var items = Array.CreateInstance(item, list.Count);
        for (var i = 0; i < list.Count; i++)
            items.SetValue(Read(list[i], item), i);
        return Collections.NewList(type, item, items);
    }

    private object ReadReactive(JToken token, Type type, object? old)
    {
        var reactive = old ?? Activator.CreateInstance(type)!;
        Reactives.Fill(reactive, Read(token, Reactives.ContentOf(type)));
        return reactive;
    }

    private ShaderValues ReadShaderValues(JToken token)
    {
        var values = new ShaderValues();
        if (token is not JObject data)
            throw Fault(token, "Expected { \"name\": value, … }.");
        foreach (var (name, value) in data)
        {
            if (value!.Type == JTokenType.String && !((string)value!).StartsWith('#'))
                values.Set(name, (Texture)ReadName(value, typeof(Texture)));
            else if (value.Type == JTokenType.String)
                values.Set(name, (Color)Read(value, typeof(Color))!);
            else if (value is JArray)
                values.Set(name, (Vector4)Read(value, typeof(Vector4))!);
            else
                values.Set(name, (float)Read(value, typeof(float))!);
        }
        return values;
    }

    /// Fails for a misspelt layer. Otherwise the layer would just stay empty, and no other error would show it.
    private void CheckLayers(JToken token)
    {
        if (store.Layers is not { } known)
            return;
        foreach (var name in token is JArray list ? list.Select(item => item.ToString()) : [token.ToString()])
            if (name.Length > 0 && name != ValueForms.Everything && !known.Contains(name))
                throw Fault(token, $"There is no layer '{name}'. There are: {string.Join(", ", known)}.");
    }

    private AssetException Unknown(JProperty property, DataShape shape) =>
        Fault(
            property,
            $"There is no '{property.Name}' here. There are: {string.Join(", ", shape.Members.Select(member => member.Name).Order())}."
        );

    private static JToken? Find(JObject data, string name) => data.GetValue(name, StringComparison.OrdinalIgnoreCase);

    private static JsonSerializer MakeDataSerializer()
    {
        var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
        DocumentJson.AddTo(settings);
        return JsonSerializer.Create(settings);
    }
}
