namespace Torvane;

public class SocialCharacterEvent : AuthoredEvent<SocialCharacterData>;

public class UISocialCharacterEvent : AuthoredEvent<UISocialCharacter>;

public partial class UISocialCharacterSelectionManager :
    UISelectionManager<SocialCharacterData, UISocialCharacter, SocialCharacterEvent, UISocialCharacterEvent>;
