/// The assertion that a played game has logged no errors.
internal static class NoErrorsAssertion
{
    extension(Assert)
    {
        /// Shows all logged lines; Assert.Empty would cut them off after fifty characters.
        public static void NoErrors(IEnumerable<string> logged) => Assert.True(!logged.Any(), string.Join('\n', logged));
    }
}
