using Bench;

if (args is ["pictures", var folder, ..]) Pictures.Run(folder, args[2..]);
else if (args is ["drawing"]) Drawing.Run();
else if (args is ["yardstick", var scene]) Scene.Run(scene, swarm => new Yardstick(swarm));
else Load.Run();
