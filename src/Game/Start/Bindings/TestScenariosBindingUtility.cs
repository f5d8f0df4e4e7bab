using Korrin.Scenarios;

namespace Korrin.Infrastructure;

public static class TestScenariosBindingUtility
{
    /// Binds the services of scenarios, and their documents if the game was started for a scenario.
    public static void BindTestScenarios(Container container)
    {
        container.Bind(Outside.TestLab).Under<ITestLabHarness>();
        container.Bind<TestScenarioFactory>();
        container.Bind<TestScenarioService>();
        if (!Outside.TestLab.HasScenario)
            return;
        container.Bind<TestScenarioPerformanceCutscene>();
        container.Bind<TestScenarioFirstLevel>();
        container.Bind<TestScenarioPerformanceCutsceneNight>();
        foreach (var scenario in Assets.List(ScenarioConfig.Folder))
            container.Bind<StagedScenario>().With(Assets.Load<ScenarioConfig>(scenario)).Under<ITestScenario>();
    }
}
