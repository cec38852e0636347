using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Whom the player has asked for what, as long as they may still answer.</summary>
public sealed class SentQuestions : Component
{
    [Authored] private GameObject template = null!;

    /// <summary>In the order of the kinds.</summary>
    [Authored] private Sprite[] signs = [];

    private BasePlayerCharacterEntity? player;

    protected override void OnStarted()
    {
        player = GameInstance.PlayingCharacterEntity;
        player?.onAsked += Add;
        player?.onAnswered += End;
    }

    protected override void OnDestroyed()
    {
        player?.onAsked -= Add;
        player?.onAnswered -= End;
    }

    private void Add(QuestionKind kind, string name, float seconds)
    {
        End(kind, name); // it begins anew
        template.Copy(GameObject, active: true).Get<SentQuestion>()!.Begin(kind, name, signs[(int)kind], seconds);
    }

    private void End(QuestionKind kind, string name)
    {
        foreach (var question in GameObject.GetAllInChildren<SentQuestion>())
        {
            if (question.IsFor(kind, name))
                question.GameObject.Destroy();
        }
    }
}
