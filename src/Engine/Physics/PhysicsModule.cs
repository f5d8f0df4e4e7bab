namespace Engine.Physics;

/// Runs the physics in each update.
internal sealed class PhysicsModule(PhysicsWorld world) : EngineModule
{
    public override void Begin() => world.Batches.Finish();

    public override void FixedStep(float delta)
    {
        world.Colliders.Refresh();
        foreach (var walker in world.Colliders.Walking)
            walker.Measure(delta);
        world.Solver.Step(delta);
        world.Colliders.Refresh();
        world.Meetings.Update();
    }

    public override void Late() => world.Batches.Start();

    public override void Close()
    {
        world.Batches.Finish();
        world.Solver.Close();
    }
}
