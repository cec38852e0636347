namespace Torvane;

/// <summary>Marks for friend and foe. They keep the look that their template gives them.</summary>
public partial class CharacterAllianceIndicator : Component
{
    public GameObject? owningIndicator;
    public GameObject? allyIndicator;
    public GameObject? partyMemberIndicator;
    public GameObject? guildMemberIndicator;
    public GameObject? enemyIndicator;
    public GameObject? neutralIndicator;
    public float updateWithinRange = 30;
    public float updateRepeatDelay = 5;

    protected override void OnStarted() => Remove();
}
