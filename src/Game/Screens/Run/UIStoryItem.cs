using Engine;

namespace Game;

/// <summary>One speaker of a story, with his picture or model and the line that he says.</summary>
public sealed class UIStoryItem : Component
{
    const float Facing = 165;

    public UITextEffects textEffect;

    /// <summary>The speaker's picture.</summary>
    public Picture iconImage;
    public ModelPicture posTrans;

    [NonSerialized]
    SceneObject? speakGo;

    /// <summary>
    /// Prepares the slot for a line: its picture at this opacity and, if asked for, the model of that name.
    /// </summary>
    public void SetIcon(string name, float opacity, bool isModel)
    {
        speakGo?.Destroy();
        speakGo = null;
        posTrans.Shown = isModel;
        if (isModel && Config._storyPrefabConfig.GetObject(name) is { } template)
        {
            speakGo = template.Clone(posTrans.Stage);
            speakGo.Yaw = Facing;
            speakGo.Show();
        }
        iconImage.Opacity = opacity;
        textEffect.InitData();
    }

    /// <summary>Types the text of that id, and calls back at its end.</summary>
    public void StartWriting(int desId, Action cb) => textEffect.StartEffect(Language.GetMessageByTextId(desId), cb);

    /// <summary>Shows the whole line at once, without calling back.</summary>
    public void NextClick() => textEffect.ShowAllString();
}
