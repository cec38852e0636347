using Engine.Widgets;

namespace Torvane;

/// <summary>The picture of the map, with markers for the player and those around him.</summary>
public partial class UIMinimapRenderer : Component
{
    public Mode mode;
    public RectTransform? playingCharacterMarker;
    public Vector3 playingCharacterRotateOffsets;
    public RectTransform? allyMemberMarkerPrefab;
    public Vector3 allyMemberRotateOffsets;
    public RectTransform? partyMemberMarkerPrefab;
    public Vector3 partyMemberRotateOffsets;

    /// <summary>Where somebody of the party lies dead. Without it only the living are marked.</summary>
    public RectTransform? fallenMemberMarkerPrefab;

    /// <summary>Above all other signs: nothing else on the map is as urgent.</summary>
    public RectTransform? fallenMemberMarkerContainer;

    public RectTransform? guildMemberMarkerPrefab;
    public Vector3 guildMemberRotateOffsets;
    public RectTransform? enemyMarkerPrefab;
    public Vector3 enemyRotateOffsets;

    /// <summary>An enemy that fights nobody who leaves it alone.</summary>
    public RectTransform? peacefulMarkerPrefab;

    public RectTransform? neutralMarkerPrefab;
    public Vector3 neutralRotateOffsets;
    public RectTransform? nonPlayingCharacterMarkerContainer;
    public float allyMarkerDistance = 10000;
    public float enemyOrNeutralMarkerDistance = 5;
    public float updateMarkerDuration = 1;
    public Image? imageMinimap;
    public bool isTestMode;
    public BaseMapInfo? testingMapInfo;
    public Transform? testingPlayingCharacterTransform;

    private readonly List<MarkerData> _markers = [];

    private float _updateMarkerCountdown;
    private float unitsPerMetre;
    private BaseMapInfo? _currentMapInfo;

    public enum Mode
    {
        /// <summary>The picture stays, and the player's marker moves over it.</summary>
        Default = 0,

        /// <summary>The picture moves, and the player stays in its middle.</summary>
        FollowPlayingCharacter = 1,
    }

    protected override void OnFrame()
    {
        var map = isTestMode ? testingMapInfo : BaseGameNetworkManager.CurrentMapInfo;
        if (map is null)
        {
            _updateMarkerCountdown = 0;
            imageMinimap?.GameObject.SetActive(false);
            return;
        }
        _currentMapInfo = map;
        var tracked = isTestMode ? testingPlayingCharacterTransform
            : GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player.EntityTransform : null;
        if (tracked is null || imageMinimap is null)
            return;
        imageMinimap.Sprite = map.MinimapSprite;
        imageMinimap.KeepsAspect = true;
        imageMinimap.GameObject.SetActive(true);
        unitsPerMetre = MeasureMetre(map, imageMinimap.Rect.Size);
        _updateMarkerCountdown -= Time.Delta;
        if (_updateMarkerCountdown <= 0)
        {
            _updateMarkerCountdown = updateMarkerDuration;
            RebuildMarkers();
        }
        RefreshMarkers();
        if (playingCharacterMarker is not null)
        {
            playingCharacterMarker.SiblingIndex = int.MaxValue;
            Place(playingCharacterMarker, tracked, playingCharacterRotateOffsets);
        }
        PlacePicture(tracked);
    }

    public readonly record struct MarkerData(BaseCharacterEntity Character, RectTransform Marker, RectTransform Prefab, Vector3 MarkerRotateOffsets);
}
