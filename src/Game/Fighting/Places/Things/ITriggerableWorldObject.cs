namespace Korrin.World;

/// An object that reacts to shots or skills.
public interface ITriggerableWorldObject
{
    void Trigger(Projectile projectile);
    void TriggerBySkill(IActiveSkill skill);
}
