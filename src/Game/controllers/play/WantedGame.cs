namespace Torvane;

/// <summary>The beasts that a character's quests ask for. That is asked many times a second, so each answer stands for a moment.</summary>
internal sealed class WantedGame
{
    private const double StandsFor = 0.5;

    private readonly Dictionary<BaseCharacter, bool> _answers = [];
    private double _endsAt;

    public bool Includes(BaseMonsterCharacterEntity beast, BasePlayerCharacterEntity character)
    {
        if (Time.UnscaledNow >= _endsAt)
        {
            _answers.Clear();
            _endsAt = Time.UnscaledNow + StandsFor;
        }
        if (!_answers.TryGetValue(beast.CharacterDatabase, out var isWanted))
            _answers.Add(beast.CharacterDatabase, isWanted = OpenTasks.Want(beast, character));
        return isWanted;
    }
}
