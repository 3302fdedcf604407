namespace Zelva.Staff;

/// <summary>Start page: lists all tools.</summary>
public sealed class ToolList : StaffScene
{
    protected override void Build(GameObject page)
    {
        var list = page.Place(page.Area, new SearchList<StaffTool>(tool => $"{tool.Name}\n{tool.Purpose}", Open) { RowHeight = 50 });
        list.Items = [.. StaffTools.All.Skip(1)];
        list.Focus();
    }

    void Open(StaffTool tool) => Stage.Scenes.Load(tool.Name);
}
