/*
 * Shows models from an asset folder to a separate camera and writes the camera's picture to PNG
 * files. OnWindowOpen builds the stage, reads the stored placements and calls initMenu, which
 * makes the render target and the model list. CreateModel loads one entry, UpdateModel moves it to
 * the typed placement, and CreatePNG saves one icon or runs through the list. The text fields hold
 * the current placement until Remember copies it to CurrentData under CurrentModelName.
 * OnWindowClose writes the placements to an XML file and frees the picture and the stage.
 */
using System.Collections;
using System.Globalization;
using System.Xml.Linq;

namespace Morvex;

/// <summary>
/// A tool, not a part of the game: it shows the models of a folder one by one and saves what its camera sees as an icon.
/// `--show IconTool` opens it. Icons and placements go to the data folder.
/// </summary>
public sealed class PNG3D : Component, IWindow
{
    /// <summary>
    /// NoModel is the key for the fields' values while no model has been chosen, so Remember has a
    /// key from the start.
    /// </summary>
    const string PrefabFile = "Assets/Prefabs/UI/Books/PNG3D.prefab",
        NoModel = "NULLFILE";
    /// <summary>
    /// Seconds that a batch waits after loading has ended, before it takes each picture.
    /// </summary>
    const float Pause = 0.25f;
    /// <summary>
    /// Longest side of the render target in pixels. UpdateRawImage ignores larger input.
    /// </summary>
    const int LargestSide = 2048;

    public Button MenuItemTmp;
    public RawImage Image3D;
    public TextInput IFWidth,
        IFHeight,
        IFFilePath,
        IFFileExt;

    public TextInput IFPX,
        IFPY,
        IFPZ,
        IFRX,
        IFRY,
        IFRZ;

    readonly List<Button> modelInstanceMenuItem = [];
    /// <summary>
    /// Placements by full asset path, as in nameArray, plus the entry for NoModel.
    /// </summary>
    readonly Dictionary<string, PNGData> CurrentData = [];
    string[] nameArray = [];
    string CurrentModelName = NoModel;

    /// <summary>The folder for which the list was made. Icons are saved there, even if the text field has changed since.</summary>
    string listedFolder = "";
    SceneObject stage;
    SceneObject? CurrentModel;
    Camera Camera3D;
    Routine? batch;
    bool TotalDone;

    static string Mypath => Platform.Instance.DataFolder;
    static string ConfigFile => Path.Combine(Mypath, "Resources/PNG/Config/PNG3D_CFG.xml");

    string CurrentFileExt => $".{IFFileExt.Value}";
    string CurrentFolderPath => $"Assets/{listedFolder}/";

    [Sample(Idle = ["Save"])]
    static void IconTool() => UIManager.Instance!.OpenWindow<PNG3D>(PrefabFile, root => root.Get<PNG3D>()!.CreateModel(0));

    public void CloseMe() => UIManager.TryCloseWindow<PNG3D>();

    public void OnWindowOpen()
    {
        stage = new("icon stage", World.Scenes[0]);
        Camera3D = new SceneObject("camera", stage).Add<Camera>();
        (Camera3D.Transform.LocalPosition, Camera3D.Transform.LocalAngles, Camera3D.Background) = (
            new(3.2f, 3, 5),
            new(26, 208, 0),
            default(Color)
        );
        ReadConfig();
        initMenu();
    }

    public void OnWindowClose()
    {
        // Routines stop first, so that a running batch can't go on loading and saving models while
        // the stage is taken down.
        StopRoutines();
        SaveConfig();
        // The target is reached through the camera, which stands on the stage, so it is released
        // before the stage is destroyed.
        ReleasePicture();
        stage.Destroy();
    }

    // ---- saved placements

    void ReadConfig()
    {
        CurrentData.Clear();
        if (!File.Exists(ConfigFile))
        {
            // Creates the file with one default entry. CurrentData stays empty here and is filled
            // by Remember.
            WriteConfig(new() { [NoModel] = new() });
            return;
        }
        // Each entry needs a ModelName, because a null key throws. If a name occurs twice, the
        // later entry wins.
        foreach (var entry in XDocument.Load(ConfigFile).Root!.Elements())
            CurrentData[(string)entry.Attribute("ModelName")!] = PNGData.Read(entry);
    }

    void SaveConfig()
    {
        // The latest edits exist only in the text fields, so they are taken over before the file
        // is written.
        Remember();
        WriteConfig(CurrentData);
    }

    static void WriteConfig(Dictionary<string, PNGData> placements)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(ConfigFile)!);
        new XDocument(new XElement("root", placements.Select(model => model.Value.Write(model.Key)))).Save(ConfigFile);
    }

    /// <summary>
    /// Stores the text as typed, even if it isn't a number. It must run before CurrentModelName
    /// changes, or the placement ends up under the wrong model.
    /// </summary>
    void Remember() => CurrentData[CurrentModelName] = new(IFPX.Value, IFPY.Value, IFPZ.Value, IFRX.Value, IFRY.Value, IFRZ.Value);

    // ---- what is shown

    public void initMenu()
    {
        UpdateRawImage();
        // CurrentFolderPath is built from listedFolder, so this must be set before the paths are
        // filtered.
        listedFolder = IFFilePath.Value;
        Log.Info($"GetObjectNameToArray   : {listedFolder}");
        nameArray =
        [
            .. AssetBundleMgr
                .Instance!.AssetPaths.Where(path =>
                    path.StartsWith(CurrentFolderPath, StringComparison.OrdinalIgnoreCase)
                    && path.EndsWith(CurrentFileExt, StringComparison.OrdinalIgnoreCase)
                )
                .Order(),
        ];
        if (nameArray.Length == 0)
            Log.Info($"The path encapsulated in the {CurrentFolderPath}Directory object does not exist.");
        foreach (var (index, path) in nameArray.Index())
        {
            var item = SystemUIHelper.GetObj(index, modelInstanceMenuItem, MenuItemTmp);
            item.Object.GetBelow<Text>()!.Value = Path.GetFileNameWithoutExtension(path);
            item.Click.Set(() => CreateModel(index));
        }
        SystemUIHelper.HideOtherObj(nameArray.Length, modelInstanceMenuItem);
    }

    public void UpdateRawImage()
    {
        // A side that isn't a whole number from 1 to LargestSide leaves the old picture in place,
        // as with 0 or 4096.
        if (!IsSide(IFWidth.Value, out int width) || !IsSide(IFHeight.Value, out int height))
            return;
        // ReleasePicture finds the old target through Camera3D.Target, so it has to run before the
        // new one is assigned.
        ReleasePicture();
        Image3D.Texture = Camera3D.Target = World.Renderer.MakeTarget(width, height);
        Image3D.Rect.SetSize(new(width, height));

        static bool IsSide(string text, out int side) => int.TryParse(text, out side) && side is >= 1 and <= LargestSide;
    }

    void ReleasePicture()
    {
        if (Camera3D.Target is { } old)
            World.Renderer.Release(old);
    }

    public void CreateModel(int index)
    {
        // An index outside the list, such as 0 with an empty list, leaves the current model and
        // its placement alone.
        if (nameArray.ElementAtOrDefault(index) is not { } path)
            return;
        CurrentModel.Live()?.DestroyNow();
        // The fields still belong to the old model at this point. They are stored under its name
        // before the name changes and the new values are loaded.
        Remember();
        CurrentModelName = path;
        // A model without a stored placement keeps the values in the fields, so it starts where
        // the one before it stood.
        if (CurrentData.TryGetValue(path, out var stored))
            (IFPX.Value, IFPY.Value, IFPZ.Value, IFRX.Value, IFRY.Value, IFRZ.Value) = stored;
        // CurrentModel is set in the callback, not here. The last argument turns false as soon as
        // another model has been chosen.
        ScenePlace.Make(
            path,
            stage,
            model =>
            {
                CurrentModel = model;
                UpdateModel();
            },
            () => CurrentModelName == path
        );
    }

    /// <summary>
    /// Position and rotation are applied independently. With a letter in IFPY the position stays as
    /// it was, while a valid rotation still takes effect.
    /// </summary>
    public void UpdateModel()
    {
        if (CurrentModel.Live() is not { Transform: var model })
            return;
        (model.LocalPosition, model.LocalAngles) = (
            Typed(IFPX, IFPY, IFPZ) ?? model.LocalPosition,
            Typed(IFRX, IFRY, IFRZ) ?? model.LocalAngles
        );
    }

    /// <summary>Returns the vector typed into three fields, or null if one of them doesn't hold a number.</summary>
    static Vector3? Typed(params TextInput[] fields)
    {
        var vector = Vector3.Zero;
        for (int axis = 0; axis < 3; axis++)
        {
            // The invariant culture reads 3.2 with a decimal point, whatever the system's
            // language.
            if (!float.TryParse(fields[axis].Value, CultureInfo.InvariantCulture, out float value))
                return null;
            vector[axis] = value;
        }
        return vector;
    }

    // ---- saving

    public void TotalSet(bool on) => TotalDone = on;

    /// <summary>
    /// Without TotalDone this saves the model on show. Otherwise it starts a batch unless one is
    /// still running; the pattern holds both for null and for a routine that is over.
    /// </summary>
    public void CreatePNG()
    {
        if (!TotalDone)
            Save();
        else if (batch is not { Over: false })
            batch = Run(SaveAll());
    }

    IEnumerator SaveAll()
    {
        for (int index = 0; index < nameArray.Length; index++)
        {
            CreateModel(index);
            // CreateModel only starts the loading, so the picture has to wait until the loader is
            // idle, and then for a short pause.
            yield return Wait.Until(() => !AssetBundleMgr.Instance!.Busy);
            yield return Wait.Seconds(Pause);
            Save();
        }
    }

    void Save()
    {
        // The first test also rejects a model left over from an earlier list, whose icon would
        // otherwise go into the folder of the new list.
        if (!nameArray.Contains(CurrentModelName) || CurrentModel.Live() == null || Camera3D.Target is not { } picture)
            return;
        var folder = Directory.CreateDirectory(Path.Combine(Mypath, listedFolder, "Icons"));
        File.WriteAllBytes(
            Path.Combine(folder.FullName, Path.GetFileNameWithoutExtension(CurrentModelName) + ".png"),
            World.Renderer.Capture(picture).Encode()
        );
    }
}

/// <summary>Position and rotation of a model in front of the camera, as typed.</summary>
public sealed record PNGData(
    string modelPosX = "0",
    string modelPosY = "0",
    string modelPosZ = "0",
    string modelRotX = "0",
    string modelRotY = "0",
    string modelRotZ = "0"
)
{
    public static PNGData Read(XElement entry)
    {
        return new(Field("ModelPosX"), Field("ModelPosY"), Field("ModelPosZ"), Field("ModelRotX"), Field("ModelRotY"), Field("ModelRotZ"));

        // A missing attribute counts as "0", so an incomplete entry still loads.
        string Field(string name) => (string?)entry.Attribute(name) ?? "0";
    }

    /// <summary>
    /// The attribute names must match those in Read, and ModelName is what ReadConfig uses as the
    /// key.
    /// </summary>
    public XElement Write(string name) =>
        new(
            "PNGSetting",
            new XAttribute("ModelName", name),
            new XAttribute("ModelPosX", modelPosX),
            new XAttribute("ModelPosY", modelPosY),
            new XAttribute("ModelPosZ", modelPosZ),
            new XAttribute("ModelRotX", modelRotX),
            new XAttribute("ModelRotY", modelRotY),
            new XAttribute("ModelRotZ", modelRotZ)
        );
}
