namespace Torvane;

// Whoever thinks about a challenge isn't in a duel: others may challenge him, too, and each has his turn and the whole time for an answer.
// On the server.
public partial class PlayerCharacterDuelingComponent
{
    private readonly List<BasePlayerCharacterEntity> _nextChallengers = [];
    private BasePlayerCharacterEntity? _challenged;

    /// <summary>Whether somebody has yet to answer the player.</summary>
    private bool IsWaitingForAnswer => _challenged.Exists() && _challenged.Dueling.IsAskedBy(Entity);

    private bool IsAskedBy(BasePlayerCharacterEntity challenger) => !IsDueling && (DuelingCharacter == challenger || _nextChallengers.Contains(challenger));

    private void BeChallengedBy(BasePlayerCharacterEntity challenger)
    {
        if (DuelingCharacter is null)
        {
            // Only who was asked remembers it, so nobody can accept for another.
            DuelingCharacter = challenger;
            CallOwnerReceiveDuelingRequest(challenger.ObjectId);
        }
        else if (!IsAskedBy(challenger))
        {
            _nextChallengers.Add(challenger);
        }
        challenger.Dueling._challenged = Entity;
        var before = _nextChallengers.IndexOf(challenger) + 1;
        challenger.CallOwnerHasAsked(QuestionKind.Duel, Entity.CharacterName, SecondsToAnswer + before * CurrentGameInstance.duelingRequestDuration);
    }

    private void HearNextChallenger()
    {
        var next = _nextChallengers[0];
        _nextChallengers.RemoveAt(0);
        if (!next.Exists())
            return;
        next.CallOwnerIsAnswered(QuestionKind.Duel, Entity.CharacterName);
        next.Dueling.Tell(next.Dueling.Challenge(ObjectId));
    }

    /// <summary>Whom he challenges himself, he needn't hear first.</summary>
    private void Prefer(uint challengerId)
    {
        if (IsDueling || DuelingCharacter is not { } first || _nextChallengers.FindIndex(other => other.Exists() && other.ObjectId == challengerId) is not (>= 0 and var index))
            return;
        (DuelingCharacter, _nextChallengers[index]) = (_nextChallengers[index], first);
    }

    private void TurnDownOthers(BasePlayerCharacterEntity opponent)
    {
        if (DuelingCharacter is { } first)
            _nextChallengers.Add(first);
        foreach (var other in _nextChallengers)
        {
            if (!other.Exists() || other == opponent)
                continue;
            other.CallOwnerIsAnswered(QuestionKind.Duel, Entity.CharacterName);
            other.Dueling.Tell(UITextKeys.UI_ERROR_CHARACTER_IS_DUELING);
        }
        _nextChallengers.Clear();
    }
}
