namespace Toolkit;

/// <summary>A grid of tiles that knows what covers each. Where two things overlap, the later one counts.</summary>
public class BuildModeArea<T1, T2> where T1 : BuildModeObjectData<T2> where T2 : BaseItemMasterData
{
    protected List<T1> buildModeObjectDataList = [];

    /// <summary>Row by row; none where a tile is free.</summary>
    protected TileData?[] tileContainner = [];

    protected int width;
    protected int height;
    protected int tileSize;
    protected int totalObject;

    public IReadOnlyList<TileData?> Tiles => tileContainner;

    public virtual void Init(T1[]? objectsData, int width, int height, int tileSize)
    {
        (this.width, this.height, this.tileSize, totalObject) = (width, height, tileSize, width * height);
        tileContainner = new TileData?[totalObject];
        buildModeObjectDataList = [.. objectsData ?? []];
        foreach (var item in buildModeObjectDataList)
        {
            for (var j = 0; j < item.area.Length; j++)
                tileContainner[item.startTile + item.area[j].x - item.area[j].y * width] = new TileData { objectId = item.id, areaIndex = j };
        }
    }

    public class TileData
    {
        public string objectId = "";

        /// <summary>Which of its tiles this is.</summary>
        public int areaIndex;
    }
}
