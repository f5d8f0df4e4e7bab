namespace Korrin.Common.Metagame.Core;

/// An outfit.
public sealed class CharacterSkinId(string? value = "") : StringEntityId<CharacterSkinId>(value);

/// An effect at the edges of the screen.
public sealed class CharacterVignetteId(string? value = "") : StringEntityId<CharacterVignetteId>(value);

/// A skill of a hero or a gadget.
public sealed class SkillId(string? value = "") : StringEntityId<SkillId>(value);

/// A kind of gadgets, of which a hero carries one.
public sealed class GadgetFamilyId(string? value = "") : StringEntityId<GadgetFamilyId>(value);

/// Something to wear or hold.
public sealed class EquipmentId(string? value = "") : StringEntityId<EquipmentId>(value);

/// A kind of animal.
public sealed class PetId(string? value = "") : StringEntityId<PetId>(value);

/// Something to ride.
public sealed class MountId(string? value = "") : StringEntityId<MountId>(value);

/// A house that takes lodgers.
public sealed class HouseId(string? value = "") : StringEntityId<HouseId>(value);
