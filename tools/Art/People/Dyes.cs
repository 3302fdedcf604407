namespace Zelva.Art.People;

/// Cloths of one tint, and the colours of what is never tinted.
static class Dyes
{
    public const string Seam = "#8a6f93";       // lines on cloth

    // Further tones for cloth of the same tint.
    public static readonly Tone Grey = new("#a58fae", "#7f6a8a", "#ffffff");
    public static readonly Tone Deep = new("#6f5a78", "#54415e", "#ffffff");
    public static readonly Tone Leather = new("#d0c5d5", "#9184a0", "#ffffff");

    // Untinted colours, for the group "plain".
    public static readonly Tone White = new("#fffdfb", "#d8cade", "#ffffff");
    public static readonly Tone Pearl = new("#fff3e4", "#dcbfc4", "#ffffff");
    public static readonly Tone Gold = new("#ffd065", "#d58f3f", "#fff6d8");
    public static readonly Tone Silver = new("#e4e7f1", "#a4a8c2", "#ffffff");
    public static readonly Tone Red = new("#ee6170", "#b83c5c", "#ffd0cf");
    public static readonly Tone Orange = new("#f79a54", "#cc6a40", "#ffe0b8");
    public static readonly Tone Yellow = new("#ffdc69", "#e3a543", "#fff6d0");
    public static readonly Tone Green = new("#79bf78", "#468a62", "#dcf5cf");
    public static readonly Tone Teal = new("#4fb3ab", "#2f7d86", "#c9f3e6");
    public static readonly Tone Blue = new("#62aee2", "#3d7bb9", "#d3efff");
    public static readonly Tone Purple = new("#aa7fd0", "#7a52a4", "#ecd9ff");
    public static readonly Tone Pink = new("#f59ab8", "#c9668f", "#ffe2ec");
    public static readonly Tone Wood = new("#cf9464", "#97603f", "#f3cfa3");
    public static readonly Tone Brown = new("#a3683f", "#71412f", "#dba878");
    public static readonly Tone Dark = new("#5d4668", "#42304e", "#a58fae");
}
