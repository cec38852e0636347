using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>
/// One step of a conversation: what somebody says, and what happens when a player gets there. Its graph names it, so that it
/// has the same id everywhere.
/// </summary>
public abstract partial class BaseNpcDialog : Definition, IGameData
{
    public BaseNpcDialog? input;
    public string title = "";
    public LanguageData[] titles = [];
    public string description = "";
    public LanguageData[] descriptions = [];
    public Sprite? icon;
    public Sound? voice;

    public string Id => Name;

    public int DataId => MakeDataId(Id);

    public virtual string Title => SpokenText.Get(titles, title);

    public virtual string Description => SpokenText.Get(descriptions, description);

    /// <summary>People remember what somebody has done for them.</summary>
    public virtual string DescribeTo(IPlayerCharacterData? listener) => Description;

    public Sprite? Icon => icon;

    public Sound? Voice => voice;

    public abstract bool IsShop { get; }

    public static int MakeDataId(string id) => GenericUtils.GenerateHashId(id);

    public static BaseNpcDialog? GetValidatedDialogOrNull(BaseNpcDialog? dialog, BasePlayerCharacterEntity characterEntity) =>
        dialog.Exists() && dialog.ValidateDialog(characterEntity) ? dialog : null;

    public virtual object? GetValue(NodePort port) => port.node;

    public virtual void OnCreateConnection(NodePort from, NodePort to, bool swapping)
    {
        if (!swapping)
            SetDialogByPort(from, to);
    }

    public virtual void OnRemoveConnection(NodePort port, bool swapping)
    {
        if (!swapping)
            SetDialogByPort(port, null);
    }

    /// <summary>Moves actions that were written in the former way to where they belong.</summary>
    public virtual bool Validate()
    {
        var hasMoved = Move(ref enterDialogActionOnClient, enterDialogActionsOnClient);
        return Move(ref enterDialogActionOnServer, enterDialogActionsOnServer) || hasMoved;
    }

    public virtual void PrepareRelatesData() { }

    /// <summary>Whether a choice that leads here is offered.</summary>
    public virtual Task<bool> IsPassMenuCondition(IPlayerCharacterData character) => Task.FromResult(true);

    /// <summary>Whether it's complete enough to be entered.</summary>
    public abstract bool ValidateDialog(BasePlayerCharacterEntity characterEntity);

    /// <summary>On the server: what comes of the player's choice.</summary>
    public abstract Task GoToNextDialog(BasePlayerCharacterEntity characterEntity, byte menuIndex);

    /// <summary>Lets a way out lead to another dialog, or nowhere.</summary>
    protected internal abstract void SetDialogByPort(NodePort from, NodePort? to);
}
