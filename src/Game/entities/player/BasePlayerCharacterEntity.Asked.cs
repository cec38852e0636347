using Engine.Net;

namespace Torvane;

// Whom one asks takes his time, and one would ask again. So the server tells of every question, and when there is an answer.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, QuestionKind, string, float> clientHasAsked =
        new(CallTarget.Owner, (player, kind, name, seconds) => player.onAsked?.Invoke(kind, name, seconds));

    private static readonly RemoteCall<BasePlayerCharacterEntity, QuestionKind, string> clientIsAnswered =
        new(CallTarget.Owner, (player, kind, name) => player.onAnswered?.Invoke(kind, name));

    /// <summary>With whom the player has asked, and in how many seconds that one can't answer any more.</summary>
    public event Action<QuestionKind, string, float>? onAsked;

    /// <summary>With who has said yes or no.</summary>
    public event Action<QuestionKind, string>? onAnswered;

    public void CallOwnerHasAsked(QuestionKind kind, string name, float seconds) => clientHasAsked.Send(this, kind, name, seconds);

    public void CallOwnerIsAnswered(QuestionKind kind, string name) => clientIsAnswered.Send(this, kind, name);
}
