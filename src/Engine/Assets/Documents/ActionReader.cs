using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Reads calls such as "Gate/Door.Open", "Lamp.Light.Range = 3" or "Bell.Ring(2, 0.5)".
internal sealed class ActionReader(DocumentReader document)
{
    public DesignerActions Read(JToken token) =>
        token switch
        {
            JArray list => new([.. list.Select(ReadCall)]),
            _ => new([ReadCall(token)]),
        };

    private DesignerCall ReadCall(JToken token)
    {
        if (token.Type != JTokenType.String)
            throw document.Fault(token, "Expected a call such as \"Gate.Open\".");
        if (document.Here is null)
            throw document.Fault(token, "Only parts of a scene can call others.");

        var text = (string)token!;
        var (called, arguments, isSetting) = Split(text);
        var dot = called.LastIndexOf('.');
        var member = called[(dot + 1)..].Trim();
        var targets = Targets(token, dot < 0 ? "" : called[..dot].Trim());
        foreach (var target in targets)
        {
            var method = isSetting
                ? target.GetType().GetProperty(member, Public)?.SetMethod
                : Method(target.GetType(), member, arguments.Count);
            if (method is { IsPublic: true })
                return new(text, target, method, Values(token, arguments, method.GetParameters()));
        }
        throw document.Fault(
            token,
            $"{targets[0].Transform.Path} has no '{member}' that can be {(isSetting ? "set" : $"called with {arguments.Count} values")}."
        );
    }

    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;

    private static (string Called, List<string> Arguments, bool IsSetting) Split(string text)
    {
        var open = text.IndexOf('(');
        var equal = text.IndexOf('=');
        if (equal >= 0 && (open < 0 || equal < open))
            return (text[..equal], [text[(equal + 1)..].Trim()], true);
        if (open < 0)
            return (text, [], false);
        var inner = text[(open + 1)..].TrimEnd().TrimEnd(')');
        return (text[..open], inner.Trim().Length == 0 ? [] : [.. inner.Split(',', StringSplitOptions.TrimEntries)], false);
    }

    /// The parts that a name refers to. Without a name it is the object itself; "Lamp.Light" is the Light of the Lamp.
    private List<ScenePart> Targets(JToken token, string name)
    {
        if (name.Length == 0)
            return PartsOf(document.Here!);
        if (Find(token, name) is { } target)
            return PartsOf(target);
        var dot = name.LastIndexOf('.');
        if (dot > 0 && Find(token, name[..dot]) is { } owner)
        {
            var component = Array.Find(owner.Components, one => one.GetType().Name == name[(dot + 1)..]);
            return component is not null ? [component] : throw document.Fault(token, $"{owner.Transform.Path} has no {name[(dot + 1)..]}.");
        }
        throw document.Fault(token, $"There is no '{name}' in this tree.");
    }

    private SceneObject? Find(JToken token, string name) =>
        SceneNames.Find(document.Here!, name, typeof(SceneObject)) switch
        {
            [] => null,
            [SceneObject only] => only,
            var many => throw document.Fault(
                token,
                $"'{name}' may be {string.Join(" or ", many.Select(part => part.Transform.Path))}: write its path."
            ),
        };

    private static List<ScenePart> PartsOf(SceneObject target) => [.. target.Components, target, target.Transform];

    private static MethodInfo? Method(Type type, string name, int count) =>
        Array.Find(
            type.GetMethods(Public),
            method =>
                method.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
                && !method.IsSpecialName
                && !method.IsGenericMethod
                && method.GetParameters() is var parameters
                && parameters.Length >= count
                && parameters.Skip(count).All(parameter => parameter.HasDefaultValue)
        );

    private object?[] Values(JToken token, List<string> arguments, ParameterInfo[] parameters) =>
        [
            .. parameters.Select(
                (parameter, i) =>
                    i < arguments.Count
                        ? document.Read(Value(token, arguments[i], parameter.ParameterType), parameter.ParameterType)
                        : parameter.DefaultValue
            ),
        ];

    /// An argument: a number, true, "text", or a bare word, which is text too.
    private static JToken Value(JToken call, string argument, Type type)
    {
        JToken value;
        try
        {
            value = JToken.Parse(argument);
        }
        catch (JsonReaderException)
        {
            value = argument;
        }
        return type == typeof(string) && value.Type != JTokenType.String ? argument : value;
    }
}
