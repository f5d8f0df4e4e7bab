using Engine.Scenes.Copying;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Builds the tree of objects that a document lists, then fills their components. Only then can components refer to each other.
internal sealed class TemplateReader(AssetStore store, DocumentReader document)
{
    private readonly List<(SceneComponent Component, JObject Data, bool IsNew)> _toFill = [];

    public SceneObject Read(JObject data, string name, Action<SceneObject> made)
    {
        var root = Build(data, name, null);
        made(root);
        foreach (var (component, values, isNew) in _toFill)
        {
            document.Here = component.SceneObject;
            document.Fill(component, values, isNew);
        }
        return root;
    }

    private SceneObject Build(JObject data, string name, Transform? parent)
    {
        if (data["name"] is { } own)
            name = Value<string>(own);
        var template = data["template"] is { } path ? CopyOf(path, parent) : SceneObject.Template(name, parent);
        template.Name = name;
        Change(template, data);
        return template;
    }

    private SceneObject CopyOf(JToken path, Transform? parent)
    {
        var name = Value<string>(path);
        if (store.IsBeingRead(name))
            throw document.Fault(path, $"'{name}' is built on this document itself, or names it.");
        var template = (SceneObject?)store.Find(name, typeof(SceneObject)) ?? throw document.Fault(path, $"There is no template '{name}'.");
        var copy = TreeCopy.Of(template);
        if (parent is not null)
            copy.GoBelow(parent, copy.Transform.LocalPlace, copy.Transform.LocalScale);
        return copy;
    }

    private void Change(SceneObject target, JObject data)
    {
        var transform = target.Transform;
        foreach (var (name, value) in data)
        {
            switch (name)
            {
                case "name" or "template" or "id" or DocumentReader.TypeMember:
                    break;
                case "position":
                    transform.LocalPosition = Value<Vector3>(value!);
                    break;
                case "angles":
                    transform.LocalAngles = Value<Vector3>(value!);
                    break;
                case "scale":
                    transform.LocalScale = value is JArray ? Value<Vector3>(value) : new(Value<float>(value!));
                    break;
                case "isActive":
                    target.IsActive = Value<bool>(value!);
                    break;
                case "tag":
                    target.Tag = Value<string>(value!);
                    break;
                case "layer":
                    target.Layer = Value<Layer>(value!);
                    break;
                case "components":
                    AddComponents(target, List(value!));
                    break;
                case "children":
                    AddChildren(transform, List(value!));
                    break;
                default:
                    throw document.Fault(
                        value!,
                        $"An object has no '{name}'. "
                            + "It has: name, template, position, angles, scale, isActive, tag, layer, components, children."
                    );
            }
        }
    }

    /// Adds components. Components that the template already has are changed instead, as many as there are of the class.
    private void AddComponents(SceneObject target, IEnumerable<JObject> list)
    {
        var old = target.Components.ToList();
        foreach (var data in list)
        {
            if (data[DocumentReader.TypeMember] is null)
                throw document.Fault(data, $"'{DocumentReader.TypeMember}' is missing: it names the component.");
            var type = document.TypeOf(data, typeof(SceneComponent));
            var component = old.Find(known => known.GetType() == type);
            if (component is not null)
                old.Remove(component);
            _toFill.Add((component ?? target.Add((SceneComponent)DataShape.Of(type).Make([])), data, component is null));
        }
    }

    /// Adds children. A child that the template already has is changed instead.
    private void AddChildren(Transform parent, IEnumerable<JObject> list)
    {
        foreach (var data in list)
        {
            var name = data["name"] is { } own ? Value<string>(own) : "";
            var known = data["template"] is null && name.Length > 0 ? parent.FindChild(name) : null;
            if (known is not null && !_made.Contains(known))
                Change(known.SceneObject, data);
            else
                _made.Add(Build(data, DefaultName(data), parent).Transform);
        }
    }

    private readonly HashSet<Transform> _made = [];

    private static string DefaultName(JObject data) =>
        data["template"] is JValue { Value: string path } ? path[(path.LastIndexOf('/') + 1)..] : "Object";

    private IEnumerable<JObject> List(JToken token) =>
        token is JArray list
            ? list.Select(item => item as JObject ?? throw document.Fault(item, "Expected { … }."))
            : throw document.Fault(token, "Expected a list: [ … ].");

    private T Value<T>(JToken token) => (T)(document.Read(token, typeof(T)) ?? throw document.Fault(token, "null is not allowed here."));
}
