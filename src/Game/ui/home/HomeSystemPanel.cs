/*
 * Fills the house with its rooms and opens the details of the one chosen. OnCreated ties each
 * RoomData to its HomeSkill and the player's entry and listens for news of builds and skills;
 * OnStarted then opens a first room. Later changes pass through Keep and DisplayRoom, so that
 * entry, sign and look follow each other. The fields detailPopup and chosen belong to the open
 * popup, and CloseDetail clears both.
 */
using Engine.Net;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The player's house, cut open. A click on a room shows what its next level takes.</summary>
public partial class HomeSystemPanel : HomeScreen
{
    private const int LevelsOfLook = 10;

    public ResourcesDetailPopup resourcesDetailPopup = null!;
    public Button openResourcesDetailButton = null!;
    public RoomData[] roomDatas = [];

    private readonly Dictionary<int, RoomData> roomDataDict = [];
    private HomeDetailPopup? detailPopup;
    private UICharacterSkill? chosen;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    public static void DisplayRoom(RoomData roomData)
    {
        var level = roomData.CharacterSkill?.level ?? 0;
        // Levels 1 to 10 give look 0, and 11 gives look 1. Level 0 would also give 0, as -1 / 10
        // is cut to 0, so it is refused separately below.
        var look = (level - 1) / LevelsOfLook;
        if (level < 1 || look >= roomData.roomPrefabs.Length)
            return;
        roomData.Show(roomData.roomPrefabs[look]);
        // Made transparent and not switched off, because Show puts the room's copy under the
        // image's own object.
        roomData.Image.Colour = Colour.White.WithAlpha(0);
    }

    // Both stand in the same place.
    public void OpenResourcesDetailPopup()
    {
        CloseDetail();
        resourcesDetailPopup.Show(true);
    }

    public void OnClickBuild(RoomData? roomData)
    {
        if (roomData is null)
            Log.Error("OnClickBuild failed: roomData should not be null!");
        else if (roomData is { HomeSkill: not null, CharacterSkill: { } characterSkill })
            OpenHomeDetailDialogProcess(characterSkill).Forget();
        else
            UIManager.Instance?.AlertPopup("", "Room data not found!", null);
    }

    public async Task OpenHomeDetailDialogProcess(CharacterSkill characterSkill)
    {
        CloseDetail();
        if (resourcesDetailPopup.GameObject.ActiveSelf)
            resourcesDetailPopup.Hide();
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<HomeDetailPopup>() is not { } popup)
            return;
        // Two clicks in one frame make two.
        CloseDetail();
        detailPopup = popup;
        popup.Init(characterSkill);
        // Compared by DataId, since the entry may be another object than the one the room keeps.
        // With no match nothing is selected.
        chosen = Array.Find(roomDatas, room => room.HomeSkill?.DataId == characterSkill.dataId)?.sign;
        chosen?.Select();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        resourcesDetailPopup.GameObject.SetActive(false);
        // Hidden before the rooms are added: AddRoom may call DisplayBuildingRoom, which switches
        // it on again.
        buildTimeObject.SetActive(false);
        foreach (var room in roomDatas)
            AddRoom(room);
        openResourcesDetailButton.onClick.Add(OpenResourcesDetailPopup);
        ClientCharacterActions.OnUpdateBuildHomeSystem += OnUpdateBuildHomeSystem;
        ClientCharacterActions.OnBuildRoomCompleted += OnBuildRoomCompleted;
        Player?.onSkillsOperation += OnSkillsOperation;
    }

    // What comes next is open already.
    protected override void OnStarted()
    {
        base.OnStarted();
        // Tried in this order: the room being built, the first that can be raised now, the first
        // of the list. An empty list opens nothing.
        var next = Array.Find(roomDatas, room => room.HomeSkill?.DataId == Player?.BuildRoomId)
            ?? Array.Find(roomDatas, room => RaiseMark.CanRaise(room.CharacterSkill)) ?? roomDatas.FirstOrDefault();
        if (next?.CharacterSkill is { } entry)
            OpenHomeDetailDialogProcess(entry).Forget();
    }

    protected override void OnDestroyed()
    {
        // These events are static and outlive the panel; a handler left behind would be called on
        // a destroyed screen.
        ClientCharacterActions.OnUpdateBuildHomeSystem -= OnUpdateBuildHomeSystem;
        ClientCharacterActions.OnBuildRoomCompleted -= OnBuildRoomCompleted;
        Player?.onSkillsOperation -= OnSkillsOperation;
        CloseDetail();
        base.OnDestroyed();
    }

    private static CharacterSkill? FindEntry(int dataId) =>
        Player is { } player && player.IndexOfSkill(dataId) is >= 0 and var index ? player.Skills[index] : null;

    private void AddRoom(RoomData room)
    {
        // A room whose id leads to no HomeSkill is logged and left out of roomDataDict, and its
        // button gets no handler.
        if (GameInstance.FindSkill(room.Id) is not HomeSkill skill)
        {
            Log.Error($"room data {room.Id} not found");
            return;
        }
        room.HomeSkill = skill;
        // A room the player has no entry for gets one of level 0. It can then be clicked like the
        // others, while DisplayRoom leaves its image as it is.
        Keep(room, FindEntry(skill.DataId) ?? CharacterSkill.Create(skill, 0));
        room.button.onClick.Add(() => OnClickBuild(room));
        // Must come before the check below, as DisplayBuildingRoom looks the room up here.
        roomDataDict[skill.DataId] = room;
        if (Player?.BuildRoomId == skill.DataId)
            DisplayBuildingRoom();
        else
            DisplayRoom(room);
    }

    // A guest may hear that a room is done before he hears of its new level.
    private void OnSkillsOperation(SyncListOperation operation, int index)
    {
        foreach (var (dataId, room) in roomDataDict)
        {
            // The room being built is passed over, or its finished look would replace the building
            // site. The others are all refreshed, whichever entry has changed.
            if (dataId == Player?.BuildRoomId || FindEntry(dataId) is not { } entry)
                continue;
            Keep(room, entry);
            DisplayRoom(room);
        }
    }

    private static void Keep(RoomData room, CharacterSkill entry)
    {
        room.CharacterSkill = entry;
        room.sign?.Setup(new(entry), Player, -1);
    }

    private void CloseDetail()
    {
        if (detailPopup.Exists())
            detailPopup.Close();
        detailPopup = null;
        ForgetChosen();
    }

    private void ForgetChosen()
    {
        if (chosen.Exists())
            chosen.Deselect();
        chosen = null;
    }
}
