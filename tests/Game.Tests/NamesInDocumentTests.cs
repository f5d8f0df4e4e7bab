using System.Collections;
using System.Reflection;
using Art.Sounds;
using Korrin.Common.Metagame.Configuration;
using Korrin.Common.Metagame.Core;

namespace Korrin.Tests;

/// Every name in a document must exist and be of the right kind, because the game silently ignores most wrong names.
public sealed class NamesInDocumentTests : EngineTest
{
    /// The members that define names; all other members use them. Kinds that are not listed are defined by `Id`.
    private static readonly Dictionary<Type, string[]> Givers = new()
    {
        [typeof(ArenaId)] = ["ArenaStageConfig.ArenaId"],
        [typeof(BattlePassSequenceId)] = ["BattlePassSequenceConfig.BattlePassSequenceId"],
        [typeof(BotGroupId)] = ["BotsConfig.GroupNames"],
        [typeof(CampSetId)] = ["CampMissionSceneSet.CampSetId"],
        [typeof(CharacterId)] = ["CharacterConfig.Id", "UnitPreset.Id"],
        [typeof(CharacterVignetteId)] = ["CharacterVignetteConfig.Id"],
        [typeof(ConversationId)] = ["Conversation.ConversationId"],
        [typeof(CounterReactionType)] = ["CounterReactionConfig.CounterReaction"],
        [typeof(CustomMusicProfileId)] = ["MusicRoutingSettings.CustomOverrides.Key"],
        [typeof(DailyRewardSequenceId)] = ["DailyRewardSequenceConfig.DailyRewardSequenceId"],
        [typeof(DancingLineMissionId)] = ["DancingLineConfigurations.Levels.Key"],
        [typeof(EffectId)] = ["EffectContainer.Tag"],
        [typeof(EnemySpawnGroupPresetId)] = ["EnemySpawnGroupPresetEntry.Id"],
        [typeof(EquipmentFamilyId)] = ["EquipmentItemConfig.Family"],
        [typeof(EquipmentShopId)] = ["EquipmentShopSetEntry.ShopId"],
        [typeof(GadgetFamilyId)] = ["GadgetConfig.FamilyId"],
        [typeof(MissionChainId)] = ["MissionChainDatabaseEntry.ChainName"],
        [typeof(MountId)] = ["MountConfigurations.ConfigSet.Key"],
        [typeof(MovementTacticConfigId)] = ["MovementTacticConfigSet.Key"],
        [typeof(PetId)] = ["PetSetConfiguration.ConfigSet.Key"],
        [typeof(PoolableElementId)] = ["PoolableElementContainer.Tag"],
        [typeof(PotionId)] = ["PotionRecipe.PotionId"],
        [typeof(ShapeId)] = ["ShapeDefinition.ShapeName"],
        [typeof(ShopCategoryName)] = ["ShopCategoryConfig.CategoryName"],
        [typeof(UnitId)] = ["UnitPreset.Id"],
        [typeof(WorldCollectableItemId)] = ["WorldCollectablesConfigurations.Items.Key"],
    };

    /// The cues of animations. Some of them are sounds.
    private const string Cues = "TriggerEntry.Cues.Key";
    private const string Sound = "PlaySFX ";

    private readonly NamesOfDocuments _names = new();

    public NamesInDocumentTests()
    {
        MadeAssets.AddTo(Assets);
        foreach (var path in Assets.List(""))
            _names.Read(path);
        _names.Look(GameConfigFiles.Load(), "Configuration");
    }

    [Fact]
    public void Every_name_leads_to_something_of_its_kind()
    {
        var faults =
            from name in _names.Used
            group name by (
                name.Kind,
                IsSpeaker: name.Member == "UnitResponse.UnitId",
                IsButton: name.Member == "SkillComboItemData.IconId"
            ) into kind
            let exists = kind.Key.IsSpeaker ? name => Texts.Find("people/" + name) is not null
            : kind.Key.IsButton ? Input.Map.Actions.ContainsKey
            : Finder(kind.Key.Kind)
            from lost in kind.DistinctBy(name => name.Text)
            where !exists(lost.Text)
            select $"{lost.Where}: there is no {lost.Kind.Name} '{lost.Text}'.";
        var isHeard = Finder(typeof(SoundKey));
        var silent = _names.Given[Cues].Where(cue => cue.StartsWith(Sound) && !isHeard(cue[Sound.Length..]));
        Assert.NoErrors(faults.Concat(silent.Select(cue => $"Animation: there is no sound for '{cue}'.")));
    }

    [Fact]
    public void Everybody_who_fights_has_numbers()
    {
        var faults =
            from kind in new[]
            {
                (Folder: "Units/Enemies/", Numbers: "EnemyStatsConfig.Units"),
                (Folder: "Units/Companions/", Numbers: "CompanionStatsConfig.Units"),
                (Folder: "Units/Pets/", Numbers: "CompanionStatsConfig.Units"),
            }
            from unit in Assets.All<UnitPreset>()
            where unit.Path.StartsWith(kind.Folder) && !_names.Given[kind.Numbers].Contains(unit.Id.ToString()!)
            select $"{unit.Path}: there are no numbers for '{unit.Id}'.";
        Assert.NoErrors(faults);
    }

    [Fact]
    public void Every_pet_can_be_tamed_and_every_mount_ridden()
    {
        var tamed = _names.All<TamePetActionConfig>().Select(action => action.PetId.ToString()!).ToHashSet();
        var ridden = _names.All<RideMountActionConfig>().Select(action => action.MountId.ToString()!).Concat(tamed).ToHashSet();
        Assert.NoErrors(
            _names
                .Given["PetSetConfiguration.ConfigSet.Key"]
                .Except(tamed)
                .Concat(_names.Given["MountConfigurations.ConfigSet.Key"].Except(ridden))
                .Select(name => $"Nobody ever comes by '{name}'.")
        );
    }

    [Fact]
    public void Whoever_is_struck_has_a_body_for_it()
    {
        // These names are used by the code for reactions. The others come from documents.
        HashSet<(string Name, int Variant)> asked =
        [
            ("Hit", 0),
            ("KnockDown_Up", 0),
            ("KnockDown_Down", 0),
            ("KnockDown_End", 0),
            ("StandUp", 0),
        ];
        foreach (var reaction in _names.All<UnitReactionData>())
        foreach (var property in reaction.GetType().GetProperties().Where(property => property.PropertyType == typeof(AnimatorTriggerInfo)))
            if (property.GetValue(reaction) is AnimatorTriggerInfo { ParameterName.Length: > 0 } trigger)
                asked.Add((trigger.ParameterName, trigger.ParameterValue));
        var faults =
            from unit in Assets.All<UnitPreset>()
            let graph = unit.Skin?.Template?.Find<Animator>(In.AllChildren)?.Graph
            where graph is not null // others are things
            from trigger in asked.Where(trigger => graph.Find(trigger.Name, trigger.Variant) is null)
            select $"{unit.Path}: {graph.Path} has no animation for '{trigger.Name} {trigger.Variant}'.";
        Assert.NoErrors(faults);
    }

    private Func<string, bool> Finder(Type kind) =>
        kind == typeof(GameObjectAssetId) ? name => Assets.Find<SceneObject>(name) is not null
        : kind == typeof(SpriteAssetId) ? name => Assets.Find<Sprite>(name) is not null
        : kind == typeof(ConfigAssetId) ? name => Assets.Find<object>(name) is not null
        : kind == typeof(LocalizationId) ? name => Texts.Find(name) is not null
        : kind == typeof(SoundId) || kind == typeof(SoundKey)
            ? OneOf(new RecipeBook(Assets).Effects.Keys.Concat(_names.Given["SoundSettings.Key"]))
        : kind == typeof(MusicThemeId) ? OneOf(Paths("Sounds/Music").Append("Silence"))
        // Skills and movement raise some of these events, too.
        : kind == typeof(AnimatorEventId)
            ? OneOf(
                _names
                    .Given[Cues]
                    .Concat(_names.Given["AnimatorGraph.HitCue"])
                    .Concat(_names.Given.Where(texts => texts.Key.Contains("AnimatorEvent")).SelectMany(texts => texts.Value))
                    .Concat(typeof(AnimatorEventsConfig).GetFields().Select(told => (string)told.GetValue(null)!))
            )
        : kind == typeof(MissionId) ? OneOf(Assets.All<MissionConfig>().Select(mission => mission.MissionId.ToString()!))
        : kind == typeof(SceneId) ? OneOf(Paths("Scenes").Concat(Places.Names))
        : kind == typeof(PositionId) || kind == typeof(SpawnPointId) || kind == typeof(QuestGiverId)
            ? OneOf(Places.Names.Concat(_names.Given["PositionConfig.Id"]).Concat(_names.Given["SpawnPoint.Key"]))
        : kind == typeof(ViewMediatorId) ? name => typeof(UnitPreset).Assembly.GetTypes().Any(type => type.Name == name)
        : Givers.TryGetValue(kind, out var givers) ? OneOf(givers.SelectMany(giver => _names.Given[giver]))
        : _names.Used.Where(name => name.Kind == kind && name.Member.EndsWith(".Id")).Select(name => name.Text).ToHashSet()
            is { Count: > 0 } given
            ? given.Contains
        : _ => true; // a word between code and documents, or for reports

    private static Func<string, bool> Costumes(string folder) => OneOf(Paths($"Cast/{folder}"));

    private static IEnumerable<string> Paths(string folder) => Assets.List(folder).Select(path => path[(path.LastIndexOf('/') + 1)..]);

    private static Func<string, bool> OneOf(IEnumerable<string> names) => names.ToHashSet().Contains;
}

/// Visits documents and collects the names in them.
internal sealed class NamesOfDocuments
{
    private static readonly string[] Own = ["Game", "Metagame", "Core", "Engine", "Art"];
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    /// The used names, with their path in the document and the member that contains them, such as `UnitPreset.Id`.
    public List<(Type Kind, string Text, string Where, string Member)> Used { get; } = [];

    /// All texts, by their member.
    public Dictionary<string, HashSet<string>> Given { get; } = [];

    public IEnumerable<T> All<T>() => _seen.OfType<T>();

    public void Read(string path)
    {
        try
        {
            Look(Assets.Find<object>(path) ?? Assets.Find<SceneObject>(path), path);
        }
        catch (AssetException) { } // told by the test that reads them all
    }

    public void Look(object? value, string where, string member = "")
    {
        if (value is null or Delegate or MemberInfo || value.GetType() is { IsPrimitive: true } or { IsEnum: true })
            return;
        var type = value.GetType();
        if (value is string || value is EntityId<string>)
        {
            if (value.ToString() is not { Length: > 0 } text)
                return;
            (Given.TryGetValue(member, out var known) ? known : Given[member] = []).Add(text);
            if (value is not string)
                Used.Add((type, text, where, member));
            return;
        }
        if (!type.IsValueType && !_seen.Add(value))
            return;
        switch (value)
        {
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                {
                    Look(entry.Key, where, member + ".Key");
                    Look(entry.Value, $"{where}.{entry.Key}", member);
                }
                return;
            case IEnumerable list:
                if (type.GetElementType() is not { IsPrimitive: true })
                    foreach (var item in list)
                        Look(item, where, member);
                return;
            case SceneObject thing:
                foreach (var component in thing.FindAll<SceneComponent>())
                    Look(component, $"{where} ({component.GetType().Name})");
                foreach (var child in thing.Transform.Children)
                    Look(child.SceneObject, $"{where}/{child.SceneObject.Name}");
                return;
        }
        if (!Own.Contains(type.Assembly.GetName().Name) && !type.IsGenericType)
            return;
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (
                property is { CanRead: true, CanWrite: true }
                && property.GetIndexParameters().Length == 0
                && !property.PropertyType.IsAssignableTo(typeof(Transform))
                && property.Name != "SceneObject"
            )
                Look(ValueOf(property, value), $"{where}.{property.Name}", $"{property.DeclaringType!.Name}.{property.Name}");
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            Look(field.GetValue(value), $"{where}.{field.Name}", $"{type.Name}.{field.Name}");
    }

    private static object? ValueOf(PropertyInfo property, object owner)
    {
        try
        {
            return property.GetValue(owner);
        }
        catch (TargetInvocationException)
        {
            return null; // asks others who are only there in play: no document holds it
        }
    }
}
