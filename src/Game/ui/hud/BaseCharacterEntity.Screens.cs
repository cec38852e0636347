/*
 * Hangs copies of two templates on a character: its plate and its chat bubble. A new copy destroys
 * the one before it, while a missing template leaves the old one standing. The bubble also gets a
 * time to end, the plate none.
 */
namespace Torvane;

// What a character carries over its head.
public abstract partial class BaseCharacterEntity
{
    public UICharacterEntity? UICharacterEntity { get; private set; }

    public UIChatMessage? UIChatBubble { get; private set; }

    public virtual void InstantiateUI(UICharacterEntity? template)
    {
        if (!template.Exists())
            return;
        if (UICharacterEntity.Exists())
            UICharacterEntity.GameObject.Destroy();
        UICharacterEntity = template.GameObject.Copy(CharacterUiTransform.GameObject).Get<UICharacterEntity>()!;
        UICharacterEntity.Transform.LocalPosition = Vector3.Zero;
        UICharacterEntity.Data = this;
    }

    public virtual void InstantiateChatBubble(UIChatMessage? template, ChatMessage chatMessage, float destroyDelay)
    {
        if (!template.Exists())
            return;
        // After destroyDelay the bubble is gone though the property still points at it, hence
        // Exists.
        if (UIChatBubble.Exists())
            UIChatBubble.GameObject.Destroy();
        UIChatBubble = template.GameObject.Copy(ChatBubbleTransform.GameObject).Get<UIChatMessage>()!;
        UIChatBubble.Transform.LocalPosition = Vector3.Zero;
        UIChatBubble.Data = chatMessage;
        UIChatBubble.GameObject.Destroy(destroyDelay);
    }
}
