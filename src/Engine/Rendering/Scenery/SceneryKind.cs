namespace Engine.Rendering;

/// The kinds of surfaces in the scenery. The shaders have constants of the same names.
public enum SceneryKind : byte
{
    Plain,
    Mark, // paint on the ground, drawn a hair above it
    Glow, // shines; the cell's width tells how strongly
    Leaf, // lets light through
    Cloud,
    Water,
    Asphalt,
    Pavement, // laid with slabs
    Cobble,
    Grass,
    Sand,
    Planks,
    RoofTiles, // rows of tiles along v
    Metal, // reflects the sky a little
    CarGlass,
    Paper, // shines when the sun stands behind it
    FirstFacade, // this and all later kinds are walls with windows, see Scenery.Facades
    Sash = FirstFacade,
    Curtain,
    Ribbon,
    Pier,
    Stone,
    Shutter,
    Shop,
    Arch,
    Lattice,
    Leaded,
    Slit,
    Lobby,
    Blank, // a wall without windows, with stains of age
}
