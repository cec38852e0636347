namespace Engine.Pictures;

/// <summary>What a plant or stone of a terrain is only found beside.</summary>
public enum PlantCompany
{
    None,

    /// <summary>Where turf meets rock: what has come down, and what grows where nobody mows.</summary>
    Walls,

    /// <summary>The upright rocks along the rim of the land, which hide much of what lies at walls.</summary>
    Buttresses,

    /// <summary>On top of those rocks, as long as no other stands there.</summary>
    Ledges,

    /// <summary>The edges of those rocks, over which it hangs down their faces.</summary>
    Edges,

    /// <summary>The blocks that have split off their feet: ledges, and the joint where one stands on the ground.</summary>
    BrokenFeet,

    /// <summary>The trees of the lines before it.</summary>
    Trees,

    /// <summary>What stands alone in the open by the lines before it: boulders, dead trees, crystals, small stones.</summary>
    LoneThings,

    /// <summary>All around outcrops, and most of it where they have broken off.</summary>
    Outcrops,

    /// <summary>The steep sides of high hills, from their foot to the skyline. Bedrock comes out there as ledges that have broken off downhill.</summary>
    Hillsides,

    /// <summary>Where woods end, the tallest below the outer boughs and the lowest farthest out.</summary>
    WoodEdges,

    /// <summary>Both sides of the ways, where nobody treads and nobody mows.</summary>
    Verges,

    /// <summary>Where nothing as high as one's chest stands for five metres, such as long slopes: a few trees or what somebody has left there.</summary>
    OpenLand,

    /// <summary>Where all lines without this company have left the ground bare for some metres. Each such place gets a few things that belong together.</summary>
    Gaps,

    /// <summary>Where even then nothing as high as a knee stands: around ruins, on trodden yards, between two groups. Only for what nobody bumps into.</summary>
    LastGaps,
}
