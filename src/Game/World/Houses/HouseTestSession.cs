namespace Korrin.World;

/// One run of the house test. If several houses have the same score, the one that got its first point earliest wins.
public sealed class HouseTestSession
{
    private readonly IReadOnlyList<HouseTestQuestionConfig> _questions;
    private readonly List<(HouseId House, int Score)> _scores = [];
    private readonly Action<HouseId>? _answered;
    private int _currentQuestionIndex;

    public HouseTestSession(IReadOnlyList<HouseTestQuestionConfig> questions, Action<HouseId>? answered = null)
    {
        _questions = questions is { Count: > 0 }
            ? questions
            : throw new ArgumentException("House test requires at least one question.", nameof(questions));
        _answered = answered;
    }

    public int QuestionCount => _questions.Count;

    /// Counts from 1, and stays at the last question.
    public int CurrentQuestionNumber => Math.Min(_currentQuestionIndex + 1, QuestionCount);
    public bool IsFinished => _currentQuestionIndex >= QuestionCount;
    public HouseTestQuestionConfig? CurrentQuestion => IsFinished ? null : _questions[_currentQuestionIndex];

    public void Answer(int answerIndex)
    {
        var answers = CurrentQuestion?.Answers ?? throw new InvalidOperationException("House test is already finished.");
        if (answerIndex < 0 || answerIndex >= answers.Count)
            throw new ArgumentOutOfRangeException(nameof(answerIndex));
        var house = answers[answerIndex].HouseId;
        Analytics.HousesTestAnswer(_currentQuestionIndex, house);
        var known = _scores.FindIndex(score => score.House == house);
        if (known < 0)
            _scores.Add((house, 1));
        else
            _scores[known] = (house, _scores[known].Score + 1);
        _currentQuestionIndex++;
        _answered?.Invoke(house);
    }

    public HouseId GetResult()
    {
        if (!IsFinished)
            throw new InvalidOperationException("House test is not finished yet.");
        var house = _scores.MaxBy(score => score.Score).House;
        Analytics.HousesTestComplete(house);
        return house;
    }
}
