/// Of a game that was played for a test.
internal static class NoErrorsAssertion
{
    extension(Assert)
    {
        /// Says what was logged; Assert.Empty would cut that off after fifty letters.
        public static void NoErrors(IEnumerable<string> logged) => Assert.True(!logged.Any(), string.Join('\n', logged));
    }
}
