namespace Zelva.Art;

/// All colours of scenery, by role.
static class Palette
{
    public const string
        Ink = "#3b1233", InkSoft = "#7a5270", Night = "#4a123f",
        Velvet = "#8f1d52", VelvetDeep = "#6b1545", VelvetLight = "#b93472",
        Rose = "#f0447a", RoseDeep = "#b81f57", RoseLight = "#ff9db8", Blush = "#ffd3cf",
        Paper = "#fff4e6", PaperDeep = "#f0d5bf",
        Gold = "#ffc53a", GoldLight = "#ffe28a", GoldDeep = "#d9820f",
        Teal = "#12787a", TealDeep = "#0b5157", TealLight = "#4fb3a9",
        Purple = "#7c3fa6", PurpleDeep = "#54267d", PurpleLight = "#c08ad6",
        Leaf = "#4f9f55", LeafDeep = "#2d7a4b", Wood = "#b8642f", WoodDeep = "#873f1d",
        Great = "#f26a9b", Good = "#7fc97a", Neutral = "#ffd35a", Poor = "#f79a4b", Bad = "#d9483b", BadInk = "#bf3a2e",
        Off = "#cdb9c4", White = "#fffdf7";
}
