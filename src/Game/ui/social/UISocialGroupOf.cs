namespace Torvane;

/// <summary>
/// The list of a group's members, or of people who stand in some relation to the player: who is chosen, how many they are, and
/// what the player may do. Which group that is, the panels say that derive from this.
/// </summary>
public abstract partial class UISocialGroup<T> : UISocialGroup where T : UISocialCharacter
{
    public UILocaleKeySetting formatKeySocialId = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyMemberAmount = new(UIFormatKeys.UI_FORMAT_SOCIAL_MEMBER_AMOUNT);
    public UILocaleKeySetting formatKeyMemberAmountNoLimit = new(UIFormatKeys.UI_FORMAT_SOCIAL_MEMBER_AMOUNT_NO_LIMIT);
    public UILocaleKeySetting formatKeyOnlineMemberAmount = new(UIFormatKeys.UI_FORMAT_SOCIAL_MEMBER_AMOUNT);

    /// <summary>Seen while nobody is listed; not every group uses it.</summary>
    public GameObject? memberListEmptyObject;

    /// <summary>The detail.</summary>
    public T? uiMemberDialog;

    public T? uiMemberPrefab;
    public Transform? uiMemberContainer;
    public TextWrapper? textSocialId;
    public TextWrapper? textMemberAmount;
    public TextWrapper? textOnlineMemberAmount;
    public GameObject[] owningCharacterIsInGroupObjects = [];
    public GameObject[] owningCharacterIsNotInGroupObjects = [];
    public GameObject[] owningCharacterIsLeaderObjects = [];
    public GameObject[] owningCharacterIsNotLeaderObjects = [];
    public GameObject[] owningCharacterCanKickObjects = [];
    public GameObject[] owningCharacterCannotKickObjects = [];

    protected int currentSocialId;

    private readonly ShownNumber shownId = new();
    private readonly ShownNumber shownMembers = new();
    private readonly ShownNumber shownOnline = new();
    private SocialRows? rows;
    private bool isStale;

    public int memberAmount { get; set; }

    public HashSet<string> onlineMembers { get; } = [];

    public UIList MemberList => Rows.CacheList;

    public UISocialCharacterSelectionManager MemberSelectionManager => Rows.CacheSelectionManager;

    private SocialRows Rows
    {
        get
        {
            if (rows is null)
            {
                rows = Add<SocialRows>();
                rows.fill = FillMember;
                rows.Use(uiMemberDialog, uiMemberPrefab, uiMemberContainer);
            }
            return rows;
        }
    }

    public override void UpdateOnlineMember(string characterId, bool isOnline)
    {
        if (isOnline)
            onlineMembers.Add(characterId);
        else
            onlineMembers.Remove(characterId);
    }

    public virtual void UpdateUIs()
    {
        owningCharacterIsInGroupObjects.SetActive(currentSocialId > 0, otherwise: owningCharacterIsNotInGroupObjects);
        owningCharacterIsLeaderObjects.SetActive(OwningCharacterIsLeader(), otherwise: owningCharacterIsNotLeaderObjects);
        owningCharacterCanKickObjects.SetActive(OwningCharacterCanKick(), otherwise: owningCharacterCannotKickObjects);
    }

    public void OnSelectMember(UISocialCharacter ui) => Rows.OnSelect(ui);

    public void OnDeselectMember(UISocialCharacter ui) => Rows.OnDeselect(ui);

    public void OnMemberDialogHide() => Rows.OnDialogHide();

    /// <summary>Who was chosen stays chosen if he is still among them.</summary>
    protected void ShowMembers(IReadOnlyCollection<SocialCharacterData> members)
    {
        memberAmount = members.Count;
        onlineMembers.IntersectWith(members.Select(member => member.id));
        UpdateUIs();
        Rows.Show(members);
    }

    protected virtual void FillMember(UISocialCharacter row, SocialCharacterData member)
    {
        row.uiSocialGroup = this;
        row.Data = member;
    }

    protected override void OnEnabled()
    {
        _ = Rows;
        UpdateUIs();
    }

    /// <summary>A server tells all of a group in many messages at once. It's shown when all of them are there.</summary>
    protected void MarkStale() => isStale = true;

    protected virtual void ShowGroup() { }

    protected override void OnFrame()
    {
        if (isStale)
        {
            isStale = false;
            ShowGroup();
        }
        var id = GetSocialId();
        if (id != currentSocialId)
        {
            currentSocialId = id;
            UpdateUIs();
            if (id <= 0)
            {
                MemberSelectionManager.DeselectSelectedUI();
                MemberList.HideAll();
            }
        }
        if (id <= 0)
            return;
        shownId.Write(textSocialId, formatKeySocialId, id);
        var most = GetMaxMemberAmount();
        if (most < 1)
            shownMembers.Write(textMemberAmount, formatKeyMemberAmountNoLimit, memberAmount);
        else
            shownMembers.Write(textMemberAmount, formatKeyMemberAmount, memberAmount, most);
        shownOnline.Write(textOnlineMemberAmount, formatKeyOnlineMemberAmount, onlineMembers.Count, memberAmount);
    }
}
