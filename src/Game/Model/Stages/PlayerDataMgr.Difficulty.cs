using Engine;

namespace Game;

// One number that makes runs easier after defeats and purchases, and harder with progress.
public partial class PlayerDataMgr
{
    public float difficult_N { get; private set; } = Save.difficult_N;
    public float params_x1 { get; private set; }
    public float params_x2 { get; private set; }
    public float params_x3 { get; private set; } // the three are exponents: for waves, props and upgrade options
    public float factor_defealt { get; private set; } = 0.05f;
    public float factor_pay { get; private set; } = 0.1f;
    public float factor_pass { get; private set; } = 0.1f;
    public float difficult_Min { get; private set; } = 0.6f;
    public float difficult_Max { get; private set; } = 1.5f;

    /// <summary>The chance in percent that a run begins with the offer of more attack.</summary>
    public int Probality_StartPowerUp { get; private set; } = 30;

    /// <summary>The chance in percent that one more level is offered when that would be the red form.</summary>
    public int Probality_InsideLevelUp_Red { get; private set; } = 100;

    /// <summary>The chance in percent that one more level is offered after any other pick.</summary>
    public int Probality_InsideLevelUp_Normal { get; private set; } = 30;

    /// <summary>Reads the tuning document. At a bad key it throws, and what was read until then stays.</summary>
    public void LoadingPositionData(Json doc)
    {
        params_x1 = doc["Params_X1"].Float;
        params_x2 = doc["Params_X2"].Float;
        params_x3 = doc["Params_X3"].Float;
        factor_defealt = doc["Factor_Defealt"].Float;
        factor_pay = doc["Factor_Pay"].Float;
        factor_pass = doc["Factor_Pass"].Float;
        difficult_Min = doc["Limit_N_Min"].Float;
        difficult_Max = doc["Limit_N_Max"].Float;
        ReportDifficulty();
        LoadingProbalityData(doc);
    }

    public void LoadingProbalityData(Json doc)
    {
        if (doc.Has("StartPowerUp"))
            Probality_StartPowerUp = doc["StartPowerUp"].Int;
        if (doc.Has("InsideLevelUp_Red"))
            Probality_InsideLevelUp_Red = doc["InsideLevelUp_Red"].Int;
        if (doc.Has("InsideLevelUp_Normal"))
            Probality_InsideLevelUp_Normal = doc["InsideLevelUp_Normal"].Int;
    }

    /// <summary>Makes runs a little easier, after a defeat.</summary>
    public void ChangeDifficult_Defealt() => ChangeDifficulty(-factor_defealt);

    /// <summary>Makes runs a little easier, after a purchase.</summary>
    public void ChangeDifficult_Pay() => ChangeDifficulty(-factor_pay);

    public void ChangeDifficult_Pass() => ChangeDifficulty(factor_pass);

    void ChangeDifficulty(float change)
    {
        difficult_N += change;
        SaveDifficultParams();
    }

    public void SaveDifficultParams()
    {
        difficult_N = Math.Clamp(difficult_N, difficult_Min, difficult_Max);
        if (difficult_N != Save.difficult_N)
            ReportDifficulty();
        Save.difficult_N = difficult_N;
        Save.SaveData();
    }

    void ReportDifficulty() => Report("difficulty_value", (int)MathF.Round(difficult_N * 100));

    /// <summary>The difficulty as a factor for the waves.</summary>
    public float ReviseParams_X1() => MathF.Pow(difficult_N, params_x1);

    /// <summary>The difficulty as a factor for the props.</summary>
    public float ReviseParams_X2() => MathF.Pow(difficult_N, params_x2);

    /// <summary>The difficulty as a factor for the upgrade options.</summary>
    public float ReviseParams_X3() => MathF.Pow(difficult_N, params_x3);
}
