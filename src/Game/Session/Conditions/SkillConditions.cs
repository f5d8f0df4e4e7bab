/*
 * Conditions that ask the game's services anew at each Check and keep no answer of their own.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class HasSkillCondition(ICharacterSkillService characterSkillService, IGadgetSkillService gadgetSkillService) : Condition<HasSkillConditionConfig>
{
    /// <summary>
    /// The gadget service is asked only when the character service does not know the skill as
    /// obtained.
    /// </summary>
    public override bool Check() => characterSkillService.IsObtained(Config.SkillId) || gadgetSkillService.IsObtained(Config.SkillId);
}

public sealed class IsGadgetEquippedCondition(ICharacterProvider characterProvider) : Condition<IsGadgetEquippedConditionConfig>
{
    /// <summary>
    /// Without a character for the gadget the left side is null, and null == true is false.
    /// </summary>
    public override bool Check() => characterProvider.Find(Config.GadgetId)?.GadgetSet.IsGadgetEquipped(Config.GadgetId) == true;
}

public sealed class CheckButtonStateCondition(IInputManager inputManager) : Condition<CheckButtonStateConfig>
{
    public override bool Check() => (int)inputManager.States.GetActionState(Config.InputName).State == Config.ButtonState;
}
