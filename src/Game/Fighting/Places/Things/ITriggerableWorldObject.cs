namespace Korrin.World;

/// Something happens when a shot or a skill reaches it.
public interface ITriggerableWorldObject
{
    void Trigger(Projectile projectile);
    void TriggerBySkill(IActiveSkill skill);
}
