/*
 * Registers the camera manager and the classes around it. The manager is not simply constructed:
 * MakeManager copies the rig from the assets and takes the component from that copy.
 */
namespace Korrin.Camera;

public static class CameraBindingUtility
{
    /// The rig and all that turns and moves it.
    public static void BindCamera(Container container)
    {
        container.Bind<SingleCameraManager>().From(MakeManager).AtStart();
        container.Bind<UnitTransformFollower>();
        container.Bind<CameraController>();
        container.Bind<DevelopmentSettings>();
        container.Bind<RotationInput>();
    }

    private static SingleCameraManager MakeManager(Container container)
    {
        // The container is handed to the copy as its services.
        var manager = Assets.Load<SceneObject>("World/CameraRig").Copy(services: container);
        manager.KeepAcrossScenes();
        return manager.Get<SingleCameraManager>();
    }
}
